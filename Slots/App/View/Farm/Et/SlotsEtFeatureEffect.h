#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

// Free spins among the stars: they come towards the player, and now and then a comet crosses the sky.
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
