#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

// Free-spin effect with a rising moon, smoke and stars.
class SlotsAladdinFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;
    void showFeatureBackGround(bool isShow) override;

  private:
    Point toSceneryPoint(float x, float y) const;
    void showMoon();
    // Lowers the moon and removes it, after which the normal background returns.
    void hideMoon();
    void addParticles();

    Ref<Sprite> moon_;
    Ref<Node> stars_;
};

}  // namespace slots
