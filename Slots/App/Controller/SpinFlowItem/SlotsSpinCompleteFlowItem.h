#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Reports the end of a spin to the reels: all columns stand, or the wait for the result has run out.
class SlotsSpinCompleteFlowItem : public SlotsReelFlowItem {
  public:
    explicit SlotsSpinCompleteFlowItem(bool timeOut);
    void update(double dt) override;

    bool isTimeOut;
    bool needAlert = false;  // the player is told of the time-out
};

}  // namespace slots
