#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// Symbol whose wild shows the dish that the player has chosen for the free spins, with a picture and an
// animation for each dish.
class SlotsTownItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;
    bool showScriptAnimation(int animation = 1) override;

  protected:
    std::string pictureName() const override;
};

}  // namespace slots
