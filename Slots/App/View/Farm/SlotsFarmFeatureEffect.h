#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

class SlotsFarmGameView;

// Free-spin effect of the farm: night without the barn's roof, swinging lamps and falling stars.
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
