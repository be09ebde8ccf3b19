#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Free-spin effect with a burning grill in front of the reels' frame, and a garden at dusk.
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
