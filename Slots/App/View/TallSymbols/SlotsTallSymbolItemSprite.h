#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// A symbol on reels with symbols two cells tall. By default its picture stays visible below its animations.
class SlotsTallSymbolItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;
    // Plays the win animation, except for tall symbols, which are animated with their run.
    void showWinEffect(bool isForever) override;
    void setRenderVisible(bool isVisible) override;

  protected:
    virtual bool isHiddenByAnimation() const { return false; }
};

}  // namespace slots
