#include "Slots/App/View/TallSymbols/SlotsTallSymbolItemSprite.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {

void SlotsTallSymbolItemSprite::showWinEffect(bool isForever) {
    if (!config().isTall(itemId)) SlotsItemSprite::showWinEffect(isForever);
}

// The placeholder below a tall symbol, which no machine knows as a symbol, shows nothing.
void SlotsTallSymbolItemSprite::setRenderVisible(bool isVisible) {
    SlotsItemSprite::setRenderVisible(config().checkElement(itemId) && (isVisible || !isHiddenByAnimation()));
}

}  // namespace slots
