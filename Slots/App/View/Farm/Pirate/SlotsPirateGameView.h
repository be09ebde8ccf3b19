#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace slots {

// The cove, where the scatters rest once their free spins begin.
class SlotsPirateGameView : public SlotsEasyBonusGameView {
  public:
    void changeFreeSpinBg(bool isFreeSpin) override;
};

}  // namespace slots
