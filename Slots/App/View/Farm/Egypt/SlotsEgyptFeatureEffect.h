#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

// Free-spin effect of the tomb machine: fires burn, no sand falls, and the reels move to the middle of the
// screen.
class SlotsEgyptFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    void showFeatureEffect(bool isShow) override;

  private:
    void addFire(const char* file, float y, int z);
};

}  // namespace slots
