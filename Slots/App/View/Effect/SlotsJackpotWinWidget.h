#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

/// The player has won a room jackpot.
class SlotsJackpotWinWidget : public PushedWidget {
  public:
    explicit SlotsJackpotWinWidget(Chips win);
};

}  // namespace slots
