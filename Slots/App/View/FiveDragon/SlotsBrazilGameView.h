#pragma once

#include "Slots/App/View/FiveDragon/SlotsFiveDragonGameView.h"

namespace slots {

// Machine screen of the carnival. In free spins the left half of the background shows fireworks in the
// evening, and the right half is darkened.
class SlotsBrazilGameView : public SlotsFiveDragonGameView {
  protected:
    void changeRightHalf(bool isFreeSpin) override;
};

}  // namespace slots
