#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Tells the reels that the spin has ended: either all columns have stopped, or no result has arrived.
class SlotsSpinCompleteFlowItem : public SlotsReelFlowItem {
  public:
    explicit SlotsSpinCompleteFlowItem(bool timeOut);
    void update(double dt) override;

    bool isTimeOut;
    bool needAlert = false;  // tells the player that the spin has failed
};

}  // namespace slots
