#pragma once

#include "Slots/App/View/Base/SlotsItemSprite.h"

namespace slots {

inline constexpr int LAST_ANIMAL = 5;  // dog to mouse

// The animals, and the special symbols, come alive when they win.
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
