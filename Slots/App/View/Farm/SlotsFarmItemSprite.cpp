#include "Slots/App/View/Farm/SlotsFarmItemSprite.h"

namespace slots {
namespace {
constexpr int BY_DAY = 1;
constexpr int BY_NIGHT = 2;
}  // namespace

bool SlotsFarmItemSprite::isAnimated() const {
    return itemId <= LAST_ANIMAL || SlotsItemSprite::isAnimated();
}

void SlotsFarmItemSprite::showAnimation(bool) {
    stopEffects();
    showScriptAnimation(isFreeSpinLook() ? BY_NIGHT : BY_DAY);
}

// The animation appears over the picture before the picture goes: nothing flickers.
void SlotsFarmItemSprite::setRenderVisible(bool isVisible) {
    if (isVisible || !running()) {
        SlotsItemSprite::setRenderVisible(isVisible);
    } else {
        run(act::sequence(
            {act::delay(0.1), act::call([this] { SlotsItemSprite::setRenderVisible(false); })}));
    }
}

}  // namespace slots
