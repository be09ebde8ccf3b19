#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// The credits do not pay for another spin. Blocks for good: the pop-up leads away from the machine.
class SlotsFlowShowNoCredits : public SlotsResultFlowItem {
  public:
    SlotsFlowShowNoCredits(std::string machineName, Chips score);
    void update(double dt) override;

  private:
    // Free spins won with the last credits are played first.
    bool isPlayOver() const;

    std::string machineName_;
    Chips score_;
    bool isShowing_ = false;
};

}  // namespace slots
