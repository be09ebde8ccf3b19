#pragma once

#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

// Five of a kind on a line. A tap ends it.
class SlotsFiveKindEffectWidget : public SlotsAnimationEffect {
  public:
    void onEnter() override;
    void onExit() override;

  protected:
    void loadUI() override;
};

}  // namespace slots
