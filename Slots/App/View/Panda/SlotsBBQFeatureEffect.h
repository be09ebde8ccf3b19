#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// The reels stand in the fire, whose picture covers their frame, and the garden lies in the dusk.
class SlotsBBQFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    void showFeatureEffect(bool isShow) override;

  private:
    void showFire(bool isShow);

    Ref<Skeleton> fire_;
};

}  // namespace slots
