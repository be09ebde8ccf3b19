#include "Slots/App/View/TallSymbols/SlotsTallSymbolItemSprite.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {

void SlotsTallSymbolItemSprite::showWinEffect(bool isForever) {
    if (!config().isTall(itemId)) SlotsItemSprite::showWinEffect(isForever);
}

// Shows or hides the picture. The placeholder below a tall symbol has an id without a symbol, and is always
// hidden.
void SlotsTallSymbolItemSprite::setRenderVisible(bool isVisible) {
    SlotsItemSprite::setRenderVisible(config().checkElement(itemId) && (isVisible || !isHiddenByAnimation()));
}

}  // namespace slots
