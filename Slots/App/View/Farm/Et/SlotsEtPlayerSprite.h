#pragma once

#include "Slots/App/View/Public/SlotsPlayerSprite.h"

namespace slots {

// Player under the dome of a small ship.
class SlotsEtPlayerSprite : public SlotsPlayerSprite {
  public:
    using SlotsPlayerSprite::SlotsPlayerSprite;
    void resetItemsPos() override;

  protected:
    void loadUI() override;
};

}  // namespace slots
