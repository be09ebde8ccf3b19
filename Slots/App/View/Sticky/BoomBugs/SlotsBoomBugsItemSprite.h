#pragma once

#include "Slots/App/View/Sticky/SlotsStickyItemSprite.h"

namespace slots {

// Normal symbol on the reels. As a sticky wild it is a ladybird that flies to its cell and stays there.
class SlotsBoomBugsItemSprite : public SlotsStickyItemSprite {
  public:
    using SlotsStickyItemSprite::SlotsStickyItemSprite;

    void runAddWildAnimation(Point endPos) override;
    // Shows the ladybird at rest on its cell.
    void stickyWild();
    void setRenderVisible(bool isVisible) override { SlotsItemSprite::setRenderVisible(isVisible); }

    bool comesFromLeft = false;
    // Scale on the screen. The reels may be scaled down, but the ladybird is not a child of them.
    float screenScale = 1;

  protected:
    float normalScale() const override { return screenScale * SlotsStickyItemSprite::normalScale(); }

  private:
    // Returns an action that turns the ladybird in the direction of flight.
    Ref<Action> rotateToDirection();
};

}  // namespace slots
