#include "Slots/App/View/Base/SlotsFarmPlayerSprite.h"

namespace slots {

void SlotsFarmPlayerSprite::loadUI() {
    buildSeat({.plate = "Slots_player_head.png", .chipsPlate = "Slots_player_chips.png", .face = 80});
}

void SlotsFarmPlayerSprite::resetItemsPos() {
    const Size plate = plateSize();
    arrange({}, {0, -plate.height / 2 + 10}, {plate.width / 2, 0});
}

}  // namespace slots
