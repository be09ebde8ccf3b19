#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureItemSprite.h"

namespace slots {

// Symbol without an animation for freezing, as some variants of the machine show the freezing of a whole reel
// instead.
class SlotsCyberpunkItemSprite : public SlotsAdventureItemSprite {
  public:
    using SlotsAdventureItemSprite::SlotsAdventureItemSprite;
    void showEggFreeze() override {}
};

}  // namespace slots
