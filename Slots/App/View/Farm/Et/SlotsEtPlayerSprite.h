#pragma once

#include "Slots/App/View/Public/SlotsPlayerSprite.h"

namespace slots {

// Seat of another player at the spaceship machine: the avatar under the dome of a small ship.
class SlotsEtPlayerSprite : public SlotsPlayerSprite {
  public:
    using SlotsPlayerSprite::SlotsPlayerSprite;
    void resetItemsPos() override;

  protected:
    void loadUI() override;
};

}  // namespace slots
