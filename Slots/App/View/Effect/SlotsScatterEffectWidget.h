#pragma once

#include <string>

#include "Slots/App/View/Effect/SlotsAnimationEffect.h"

namespace slots {

// The machine's celebration of won free spins. Taps reach nothing while it plays. Skins extend it.
class SlotsScatterEffectWidget : public SlotsAnimationEffect {
  public:
    void onEnter() override;
    void onExit() override;

  protected:
    void loadUI() override;
    // With "hero" the show brings on the figure that stands beside the reels, which leaves its place.
    virtual void onAnimationEvent(const std::string& event);

    Ref<Panel> shadow;  // nothing in rooms without a celebration of their own

  private:
    void varyShow();
    void addCount();

    Ref<FiguresAway> heroAway_;
};

}  // namespace slots
