#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

// Free spins under a rising moon, in smoke and among stars.
class SlotsAladdinFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;
    void showFeatureBackGround(bool isShow) override;

  private:
    Point onScenery(float x, float y) const;
    void raiseMoon();
    // Daylight comes back when the moon has gone.
    void sinkMoon();
    void addParticles();

    Ref<Sprite> moon_;
    Ref<Node> stars_;
};

}  // namespace slots
