#pragma once

#include "Slots/App/View/RoseQueen/SlotsRoseQueenFreeSpinSelectView.h"

namespace slots {

// Variant of the pick game for free spins that fades in over the celebration and closes sooner.
class SlotsJapanFreeSpinSelectView : public SlotsRoseQueenFreeSpinSelectView {
  protected:
    void loadUI() override;
    void playSelectEffectMusic() override;
    void showEndEffect() override;
};

}  // namespace slots
