#include "Slots/App/View/Sticky/SlotsStickyItemSprite.h"

#include "Slots/App/AppContext.h"

namespace slots {

void SlotsStickyItemSprite::runAddWildAnimation(Point endPos) {
    isSticking = false;
    setPosition(endPos);
    showWinEffect(false);
    playSound("SlotsAudio_wild");
}

}  // namespace slots
