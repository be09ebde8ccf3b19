#pragma once

#include <string>

#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

// The machine's celebration of won free spins. Taps reach nothing while it plays. Skins extend it.
class SlotsScatterEffectWidget : public SlotsAnimationEffect {
  public:
    void onEnter() override;

  protected:
    void loadUI() override;

    Ref<Panel> shadow;  // nothing in rooms without a celebration of their own

  private:
    void varyShow();
    void addCount();
};

}  // namespace slots
