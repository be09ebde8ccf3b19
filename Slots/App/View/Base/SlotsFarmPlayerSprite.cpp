#include "Slots/App/View/Base/SlotsFarmPlayerSprite.h"

namespace slots {

void SlotsFarmPlayerSprite::loadUI() {
    buildSeat({.plate = "Slots_player_head.png",
               .chipsPlate = "Slots_player_chips.png",
               .avatarWidth = 80,
               .chips = {255, 211, 3},
               .isFramed = true});
}

void SlotsFarmPlayerSprite::resetItemsPos() {
    const Size size = plate()->size();
    // On narrow screens the seats are scaled down and leave no room beside them, so the gift box moves onto
    // the corner of the seat's plate.
    const Point gift =
        scaleX() < 1 ? Point{size.width / 2 - 22, size.height / 2 - 14} : Point{size.width / 2, 0};
    arrange({}, {0, -size.height / 2 + 10}, gift);
}

}  // namespace slots
