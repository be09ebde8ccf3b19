#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

// In free spins the stage belongs to the machine: lights swing over it, and nobody sits before it.
class SlotsCamilleFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    std::vector<Change> getChangeList() const override { return {}; }
    void showFeatureEffect(bool isShow) override;

  private:
    void loadLight(bool isShow);

    Ref<Node> lights_;  // while free spins last
};

}  // namespace slots
