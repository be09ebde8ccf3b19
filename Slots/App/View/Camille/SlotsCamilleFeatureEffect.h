#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

// Free-spin effect of the revue: swinging lights over the stage. The other players' seats are hidden.
class SlotsCamilleFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    std::vector<Change> getChangeList() const override { return {}; }
    void showFeatureEffect(bool isShow) override;

  private:
    void loadLight(bool isShow);

    Ref<Node> lights_;  // exists during free spins
};

}  // namespace slots
