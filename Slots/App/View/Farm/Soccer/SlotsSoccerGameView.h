#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

namespace slots {

// The cup final. Won free spins need no pop-up here: the trophies themselves celebrate, for longer.
class SlotsSoccerGameView : public SlotsEasyBonusGameView {
  public:
    void setFreeSpinMusic() override;

  protected:
    void addScatterEffectFlow() override {}
};

}  // namespace slots
