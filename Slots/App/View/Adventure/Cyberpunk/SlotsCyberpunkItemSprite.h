#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureItemSprite.h"

namespace slots {

// Symbol without a freeze animation, for skins that show the freezing of a reel in another way.
class SlotsCyberpunkItemSprite : public SlotsAdventureItemSprite {
  public:
    using SlotsAdventureItemSprite::SlotsAdventureItemSprite;
    void showEggFreeze() override {}
};

}  // namespace slots
