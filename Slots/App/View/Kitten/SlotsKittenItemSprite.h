#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// A friend as tall as his reel, or a small symbol. Animations play over the picture, which stays.
class SlotsKittenItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;
    // Friends, bonus and scatter have shows of their own.
    void showWinEffect(bool isForever) override;
    // He waves, in his own column.
    void elementAnimation();
    // The multiplier that a friend in the last column brings. isCritical: it counts.
    void showCritical(int num, bool isCritical);
    void hideCritical();

  protected:
    bool isAnimated() const override;

  private:
    Ref<Sprite> criticalLabel_;
};

}  // namespace slots
