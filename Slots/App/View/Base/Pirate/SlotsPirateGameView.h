#pragma once

#include "Slots/App/View/Base/SlotsEasyBonusGameView.h"

namespace slots {

// The cove: ropes hang between the reels, and the symbols scroll behind them.
class SlotsPirateGameView : public SlotsEasyBonusGameView {
  public:
    void freeSpinStart() override;

  protected:
    void loadTable() override;
};

}  // namespace slots
