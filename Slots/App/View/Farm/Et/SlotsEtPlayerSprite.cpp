#include "Slots/App/View/Farm/Et/SlotsEtPlayerSprite.h"

namespace slots {

void SlotsEtPlayerSprite::loadUI() {
    addPlate("Slots_et_player_head.png");
    addAvatar({86, 86}, true);
    addChips("Common/PlayerHead/playerHeadChipBg.png", 20, 86);
    addGiftBox(0.7F);
}

void SlotsEtPlayerSprite::resetItemsPos() {
    const bool isRight = position().x > screenSize().width / 2;
    const float inwards = isRight ? -1.0F : 1.0F;
    plate()->setFlipX(isRight);
    arrange({inwards * 26, 38}, {inwards * 26, -27}, {inwards * -30, 38});
}

}  // namespace slots
