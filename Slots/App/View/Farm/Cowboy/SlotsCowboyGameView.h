#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace slots {

// The frontier town: the straps between its reels lie over the frame.
class SlotsCowboyGameView : public SlotsEasyBonusGameView {
  protected:
    void loadBg() override;
};

}  // namespace slots
