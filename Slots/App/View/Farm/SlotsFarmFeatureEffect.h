#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

class SlotsFarmGameView;

// Free spins on the farm are played at night: the roof is off, lamps swing, fireflies rise.
class SlotsFarmFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    void showFeatureEffect(bool isShow) override;

  private:
    SlotsFarmGameView& farmView() const;
    void addLamps();
    void addCover();
    void addFreeSpinParticle();

    std::vector<Ref<Node>> lamps_;
};

}  // namespace slots
