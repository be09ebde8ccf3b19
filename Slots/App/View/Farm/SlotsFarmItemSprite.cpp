#include "Slots/App/View/Farm/SlotsFarmItemSprite.h"

namespace slots {
namespace {
constexpr int DAY_ANIMATION = 1;
constexpr int NIGHT_ANIMATION = 2;
}  // namespace

bool SlotsFarmItemSprite::isAnimated() const {
    return itemId <= LAST_ANIMAL || SlotsItemSprite::isAnimated();
}

void SlotsFarmItemSprite::showAnimation(bool) {
    stopEffects();
    showScriptAnimation(isFreeSpinLook() ? NIGHT_ANIMATION : DAY_ANIMATION);
}

// Shows the picture, or hides it after a moment, when the animation that replaces it is visible. This avoids
// flicker.
void SlotsFarmItemSprite::setRenderVisible(bool isVisible) {
    if (isVisible || !running()) {
        SlotsItemSprite::setRenderVisible(isVisible);
    } else {
        run(act::sequence(
            {act::delay(0.1), act::call([this] { SlotsItemSprite::setRenderVisible(false); })}));
    }
}

}  // namespace slots
