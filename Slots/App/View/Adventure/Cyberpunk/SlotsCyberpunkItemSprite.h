#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureItemSprite.h"

namespace slots {

// The symbols of skins in which something else than the wild itself shows that a reel freezes.
class SlotsCyberpunkItemSprite : public SlotsAdventureItemSprite {
  public:
    using SlotsAdventureItemSprite::SlotsAdventureItemSprite;
    void showEggFreeze() override {}
};

}  // namespace slots
