#pragma once

#include "Slots/App/View/Effect/SlotsCelebrationWidget.h"

namespace slots {

// The player has won a room jackpot.
class SlotsJackpotWinWidget : public SlotsCelebrationWidget {
  public:
    explicit SlotsJackpotWinWidget(Chips win);
};

// The player has filled a collect map.
class SlotsCollectBonusWinWidget : public SlotsCelebrationWidget {
  public:
    explicit SlotsCollectBonusWinWidget(Chips win);
};

}  // namespace slots
