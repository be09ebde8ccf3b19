#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Step that opens the page with the eight letters and then shows the chosen multiplier on the placed wild. It
// blocks the later steps, including the count of the win.
class SlotsCamilleSelectBonusFlow : public SlotsResultFlowItem {
  public:
    using MakePage = std::function<Ref<Node>(std::function<void()> onPicked)>;

    SlotsCamilleSelectBonusFlow(double delay, int multiplier, MakePage makePage);
    void cleanup() override;

  protected:
    void start() override;

  private:
    void onBonusSelectedCompleted();

    int multiplier_;
    MakePage makePage_;
    Ref<Panel> panel_;  // parent of the letters page
};

}  // namespace slots
