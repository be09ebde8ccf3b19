#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// Celebration of won free spins. It ends with its animation, or at once if the machine has none.
class SlotsPrinceScatterEffectWidget : public PushedWidget {
  public:
    SlotsPrinceScatterEffectWidget() { ignoresBackKey = true; }
    void init() override;
    void onEnter() override;
};

}  // namespace slots
