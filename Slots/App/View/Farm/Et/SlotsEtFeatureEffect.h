#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

// Free-spin effect in space: stars move towards the player, and a comet crosses the sky now and then.
class SlotsEtFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    void showFeatureEffect(bool isShow) override;

  private:
    void addStarField();
    void addComets();
    void addComet();
};

}  // namespace slots
