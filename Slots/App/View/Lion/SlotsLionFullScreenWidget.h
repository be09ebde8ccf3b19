#pragma once

#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

// Full-screen animation of a lion that rises from the grass and roars.
class SlotsLionFullScreenWidget : public SlotsAnimationEffect {
  protected:
    void loadUI() override;
};

}  // namespace slots
