#pragma once

#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"

namespace slots {

// The feast after dark: the lanterns hang where the other players sit.
class SlotsTownFeatureEffect : public SlotsBaseFeatureEffect {
  public:
    using SlotsBaseFeatureEffect::SlotsBaseFeatureEffect;

  protected:
    void showFeatureEffect(bool isShow) override;
};

}  // namespace slots
