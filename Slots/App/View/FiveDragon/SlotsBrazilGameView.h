#pragma once

#include "Slots/App/View/FiveDragon/SlotsFiveDragonGameView.h"

namespace slots {

// In free spins the left side lights up, and the right one lies in its shade.
class SlotsBrazilGameView : public SlotsFiveDragonGameView {
  protected:
    void changeRightHalf(bool isFreeSpin) override;
};

}  // namespace slots
