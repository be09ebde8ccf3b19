#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// State of the basic machine type, with the player's crop on the farm machines.
class SlotsFarmStateManager : public SlotsBaseStateManager {
  public:
    void spinWebCompleted(const SpinResult& result) override;
    void restoreFreeSpinCount(const RoomState& info) override;

    int userJackpotType = 0;        // kind of crop
    double userJackpotPercent = 0;  // 100 means ripe
};

}  // namespace slots
