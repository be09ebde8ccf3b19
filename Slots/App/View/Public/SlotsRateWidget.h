#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

/// Asks the player to rate the game, for a reward.
class SlotsRateWidget : public PushedWidget {
  public:
    explicit SlotsRateWidget(Chips reward);
};

}  // namespace slots
