#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {

// In free spins a storm rages behind the reels: again and again a galleon fights the kraken, and the captain
// looks on from his boat.
class SlotsPirateFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    std::vector<Change> getChangeList() const override { return {}; }
    void showFeatureEffect(bool isShow) override;

  private:
    void addBattle();
    void addBoat();

    Ref<Skeleton> skeletonNode_;  // while free spins last, as the boat
    Ref<Node> boat_;
};

}  // namespace slots
