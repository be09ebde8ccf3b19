#pragma once

#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

// The celebration of five of a kind on a line. A tap ends it.
class SlotsFiveKindEffectWidget : public SlotsAnimationEffect {
  protected:
    void loadUI() override;
};

}  // namespace slots
