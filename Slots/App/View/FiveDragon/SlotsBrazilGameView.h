#pragma once

#include "Slots/App/View/FiveDragon/SlotsFiveDragonGameView.h"

namespace slots {

// Machine screen of the carnival. In free spins the left half of the background lights up, and the right half
// is in shadow.
class SlotsBrazilGameView : public SlotsFiveDragonGameView {
  protected:
    void changeRightHalf(bool isFreeSpin) override;
};

}  // namespace slots
