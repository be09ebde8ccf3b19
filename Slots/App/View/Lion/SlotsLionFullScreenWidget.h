#pragma once

#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

// The king of the plain leaps at the player.
class SlotsLionFullScreenWidget : public SlotsAnimationEffect {
  protected:
    void loadUI() override;
};

}  // namespace slots
