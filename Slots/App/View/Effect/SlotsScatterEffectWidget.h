#pragma once

#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

// The machine's celebration of won free spins. It blocks touches while it plays.
class SlotsScatterEffectWidget : public SlotsAnimationEffect {
  protected:
    void loadUI() override;

    Ref<Panel> shadow;
};

}  // namespace slots
