#pragma once

#include "Slots/App/View/Public/SlotsPlayerSprite.h"

namespace slots {

// A seat with a ring around the avatar, and with the gift box always on the right.
class SlotsFarmPlayerSprite : public SlotsPlayerSprite {
  public:
    using SlotsPlayerSprite::SlotsPlayerSprite;
    void resetItemsPos() override;

  protected:
    void loadUI() override;
};

}  // namespace slots
