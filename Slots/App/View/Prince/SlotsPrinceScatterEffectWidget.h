#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

// The kingdom celebrates won free spins. The script says when it is over; without one the game goes on.
class SlotsPrinceScatterEffectWidget : public PushedWidget {
  public:
    SlotsPrinceScatterEffectWidget() { ignoresBackKey = true; }
    void init() override;
    void onEnter() override;
    void tick(double dt) override;

  private:
    bool animationFinished_ = false;
    double time_ = 0;
};

}  // namespace slots
