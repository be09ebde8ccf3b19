#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// A symbol on reels whose wilds stay; also a wild that has stayed.
class SlotsStickyItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;

    // The wild takes its place above the reels.
    virtual void runAddWildAnimation(Point endPos);
    // The picture stays below its animation: what is pinned must never blink.
    void setRenderVisible(bool) override {}

    bool isSticking = false;  // on its way to its place
};

}  // namespace slots
