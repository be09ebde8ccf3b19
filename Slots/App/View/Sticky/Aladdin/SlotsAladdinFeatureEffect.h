#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

// Free spins under a rising moon, in smoke and among stars.
class SlotsAladdinFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;
    void showFeatureBackGround(bool isShow) override;

  private:
    Point toSceneryPoint(float x, float y) const;
    void showMoon();
    // Daylight comes back when the moon has gone.
    void hideMoon();
    void addParticles();

    Ref<Sprite> moon_;
    Ref<Node> stars_;
};

}  // namespace slots
