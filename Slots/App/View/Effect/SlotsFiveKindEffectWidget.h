#pragma once

#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

// Five of a kind on a line. A tap ends it.
class SlotsFiveKindEffectWidget : public SlotsAnimationEffect {
  protected:
    void loadUI() override;
};

}  // namespace slots
