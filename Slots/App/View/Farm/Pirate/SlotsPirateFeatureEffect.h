#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// In free spins a storm rages behind the reels: again and again a galleon fights the kraken.
class SlotsPirateFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    void showFeatureEffect(bool isShow) override;

  private:
    void addBattle();

    Ref<Skeleton> skeletonNode_;  // while free spins last
};

}  // namespace slots
