#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// Symbol on reels with sticky wilds, or a sticky wild above them.
class SlotsStickyItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;

    // Moves the wild to its position above the reels.
    virtual void runAddWildAnimation(Point endPos);
    // Does nothing: the picture stays visible below its animation, so that a sticky wild never flickers.
    void setRenderVisible(bool) override {}

    bool isSticking = false;  // on the way to its position
};

}  // namespace slots
