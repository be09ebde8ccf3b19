#pragma once

#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

// Full-screen animation of a lion that leaps at the player.
class SlotsLionFullScreenWidget : public SlotsAnimationEffect {
  protected:
    void loadUI() override;
};

}  // namespace slots
