#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// A symbol of the machines with tall ones. Its picture stays under its animations, unless it gives way.
class SlotsTallSymbolItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;
    // A tall symbol celebrates with its run, not alone.
    void showWinEffect(bool isForever) override;
    void setRenderVisible(bool isVisible) override;

  protected:
    virtual bool isHiddenByAnimation() const { return false; }
};

}  // namespace slots
