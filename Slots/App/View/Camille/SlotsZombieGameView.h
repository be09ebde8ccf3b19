#pragma once

#include "Slots/App/View/Camille/SlotsCamilleGameView.h"

namespace slots {

// Variant of SlotsCamilleGameView in a graveyard: the frame is higher in free spins, and graves replace the
// letters.
class SlotsZombieGameView : public SlotsCamilleGameView {
  public:
    SlotsCamilleFrame freeSpinFrame() const override;

  protected:
    Ref<Node> createLetterPage(std::vector<int> values, std::function<void()> onPicked) override;
};

}  // namespace slots
