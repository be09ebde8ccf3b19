#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

inline constexpr int LAST_ANIMAL = 5;  // symbols 0 to 5 are animals

// Symbol of the farm. Animals and special symbols are animated when they win.
class SlotsFarmItemSprite : public SlotsItemSprite {
  public:
    using SlotsItemSprite::SlotsItemSprite;
    void showAnimation(bool isForever) override;
    void setRenderVisible(bool isVisible) override;

  protected:
    bool isAnimated() const override;
    float normalScale() const override { return 0.99F; }
};

}  // namespace slots
