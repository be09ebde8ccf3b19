#include "Slots/App/View/Farm/Et/SlotsEtPlayerSprite.h"

namespace slots {

void SlotsEtPlayerSprite::loadUI() {
    addPlate("Slots_et_player_head.png");
    addFace({64, 64}, true);
    addChips("", 26, 76);
    addGiftBox(0.7F);
}

void SlotsEtPlayerSprite::resetItemsPos() {
    const bool isRight = position().x > screenSize().width / 2;
    const float inwards = isRight ? -1.0F : 1.0F;
    plate()->setFlipX(isRight);
    const Point gift = scaleX() < 1 ? Point{inwards * -2, 66} : Point{inwards * -30, 38};
    arrange({inwards * 26, 38}, {inwards * 26, -27}, gift);
}

}  // namespace slots
