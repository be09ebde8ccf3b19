#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Opens the eight letters over the screen, and shows what was picked on the placed wild. The other steps
// wait, the count of the win among them.
class SlotsCamilleSelectBonusFlow : public SlotsResultFlowItem {
  public:
    using MakePage = std::function<Ref<Node>(std::function<void()> onPicked)>;

    SlotsCamilleSelectBonusFlow(double delay, int multiplier, MakePage makePage);
    void update(double dt) override;
    void cleanup() override;

  private:
    void onBonusSelectedCompleted();

    int multiplier_;
    MakePage makePage_;
    Ref<Panel> panel_;       // from the opening to the end
    double closeDelay_ = 0;  // once the letters are gone
};

}  // namespace slots
