#pragma once

#include "Slots/App/View/Sticky/SlotsStickyItemSprite.h"

namespace slots {

// On the reels a symbol like any other; as a pin a ladybird that comes to its cell and stays.
class SlotsBoomBugsItemSprite : public SlotsStickyItemSprite {
  public:
    using SlotsStickyItemSprite::SlotsStickyItemSprite;

    void runAddWildAnimation(Point endPos) override;
    // It sits on its cell.
    void stickyWild();
    void setRenderVisible(bool isVisible) override { SlotsItemSprite::setRenderVisible(isVisible); }

    bool comesFromLeft = false;
    float size = 1;  // on the screen: a pin doesn't lie on the table, which may be smaller

  protected:
    float normalScale() const override { return size * SlotsStickyItemSprite::normalScale(); }

  private:
    // The head looks where it flies.
    Ref<Action> rotateToDirection();
};

}  // namespace slots
