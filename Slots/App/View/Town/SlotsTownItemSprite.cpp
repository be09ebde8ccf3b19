/*
 * Lets the wild's picture and animation follow the dish stored in the town state; other symbols
 * keep theirs.
 */
#include "Slots/App/View/Town/SlotsTownItemSprite.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/View/Town/SlotsTownStateManager.h"

namespace slots {

std::string SlotsTownItemSprite::pictureName() const {
    const int dish = itemId == config().wildElementId ? townState().fsSelectedId() : 0;
    // Dish 3 gives the suffix "_2"; without a dish there is no suffix.
    const std::string look = dish > 0 ? "_" + std::to_string(dish - 1) : "";
    return "Slots_" + std::to_string(itemId) + look + ".png";
}

bool SlotsTownItemSprite::showScriptAnimation(int animation) {
    const bool isWild = itemId == config().wildElementId;
    // A wild ignores the requested number: dish 3 plays 4.
    return SlotsItemSprite::showScriptAnimation(isWild ? 1 + townState().fsSelectedId() : animation);
}

}  // namespace slots
