#pragma once

#include "Slots/App/View/RoseQueen/SlotsRoseQueenFreeSpinSelectView.h"

namespace slots {

// The same game, which comes out of the dark and is over sooner.
class SlotsJapanFreeSpinSelectView : public SlotsRoseQueenFreeSpinSelectView {
  protected:
    void loadUI() override;
    void playSelectEffectMusic() override;
    void showEndEffect() override;
};

}  // namespace slots
