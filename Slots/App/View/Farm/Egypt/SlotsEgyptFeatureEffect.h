#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

// Free spins in the tomb are played by the light of fires: no sand falls, the table makes room.
class SlotsEgyptFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    void showFeatureEffect(bool isShow) override;

  private:
    void addFire(const char* file, float y, int z);
};

}  // namespace slots
