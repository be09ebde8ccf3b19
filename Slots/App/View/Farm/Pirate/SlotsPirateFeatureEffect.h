#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// Free-spin effect: a storm behind the reels in which a galleon fights the kraken at intervals.
class SlotsPirateFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    void showFeatureEffect(bool isShow) override;

  private:
    void addBattle();

    Ref<Skeleton> skeletonNode_;  // exists during free spins
};

}  // namespace slots
