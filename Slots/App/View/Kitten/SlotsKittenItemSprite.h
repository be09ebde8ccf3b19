#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// A symbol as tall as the reel, or a small one. The animation of a tall symbol plays over its picture, which
// stays visible.
class SlotsKittenItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;
    // Plays the win animation. Does nothing for friend symbols, bonus and scatter, which have their own
    // animations.
    void showWinEffect(bool isForever) override;
    // Plays the animation of a friend symbol, bonus or scatter within its column.
    void elementAnimation();
    // Shows the multiplier of a friend symbol in the last column. isCritical: the multiplier applies to the
    // win.
    void showCritical(int num, bool isCritical);
    void hideCritical();

  protected:
    bool isAnimated() const override;

  private:
    Ref<Sprite> criticalLabel_;
};

}  // namespace slots
