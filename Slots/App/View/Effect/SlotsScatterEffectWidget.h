#pragma once

#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

// The machine's celebration of won free spins. Taps reach nothing while it plays. Skins extend it.
class SlotsScatterEffectWidget : public SlotsAnimationEffect {
  protected:
    void loadUI() override;

    Ref<Panel> shadow;  // nothing in rooms without a celebration of their own
};

}  // namespace slots
