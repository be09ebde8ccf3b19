#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Step that shows the multiplier of a free spin's win before the win is counted up.
class SlotsFiveDragonShowAllWinFlow : public SlotsResultFlowItem {
  public:
    explicit SlotsFiveDragonShowAllWinFlow(int ratio);
    void cleanup() override;

  protected:
    void start() override;

  private:
    Ref<Node> createBadge() const;

    int ratio_;
    Ref<Node> panel_;  // parent of the badge while it is shown
};

}  // namespace slots
