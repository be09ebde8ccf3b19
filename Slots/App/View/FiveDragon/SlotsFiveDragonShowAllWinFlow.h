#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Shows by how much a free spin has multiplied its win, before the win is counted up.
class SlotsFiveDragonShowAllWinFlow : public SlotsResultFlowItem {
  public:
    explicit SlotsFiveDragonShowAllWinFlow(int ratio);
    void update(double dt) override;
    void cleanup() override;

  private:
    void startFlow();
    Ref<Node> createBadge() const;

    int ratio_;
    Ref<Node> panel_;  // holds the badge while it is seen
};

}  // namespace slots
