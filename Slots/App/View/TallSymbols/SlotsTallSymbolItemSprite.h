#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

// A symbol of the machines with tall ones. Its picture stays under its animations.
class SlotsTallSymbolItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;
    // A tall symbol celebrates with its run, not alone.
    void showWinEffect(bool isForever) override;
    void setRenderVisible(bool isVisible) override;
};

}  // namespace slots
