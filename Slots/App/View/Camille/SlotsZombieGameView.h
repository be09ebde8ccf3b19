#pragma once

#include "Slots/App/View/Camille/SlotsCamilleGameView.h"

namespace slots {

// The same play in a graveyard: its frame grows higher in free spins, and graves stand in for the letters.
class SlotsZombieGameView : public SlotsCamilleGameView {
  public:
    SlotsCamilleFrame freeSpinFrame() const override;

  protected:
    Ref<Node> createLetterPage(std::vector<int> values, std::function<void()> onPicked) override;
};

}  // namespace slots
