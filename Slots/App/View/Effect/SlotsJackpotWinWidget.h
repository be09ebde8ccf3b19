#pragma once

#include "Slots/App/View/Effect/SlotsCelebrationWidget.h"

namespace slots {

// The celebration of a room jackpot that the player has won.
class SlotsJackpotWinWidget : public SlotsCelebrationWidget {
  public:
    explicit SlotsJackpotWinWidget(Chips win);
};

// The celebration of a completed treasure map.
class SlotsCollectBonusWinWidget : public SlotsCelebrationWidget {
  public:
    explicit SlotsCollectBonusWinWidget(Chips win);
};

}  // namespace slots
