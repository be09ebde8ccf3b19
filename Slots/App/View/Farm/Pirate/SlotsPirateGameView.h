#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace slots {

// Machine screen of the pirates' cove.
class SlotsPirateGameView : public SlotsEasyBonusGameView {
  public:
    void changeFreeSpinBg(bool isFreeSpin) override;
};

}  // namespace slots
