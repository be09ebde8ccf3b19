#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// The wild is what the player eats: it has a picture and an animation for each dish.
class SlotsTownItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;
    bool showScriptAnimation(int animation = 1) override;

  protected:
    std::string pictureName() const override;
};

}  // namespace slots
