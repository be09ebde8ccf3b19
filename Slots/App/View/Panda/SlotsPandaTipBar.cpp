#include "Slots/App/View/Panda/SlotsPandaTipBar.h"

namespace slots {
namespace {

constexpr float ABOVE_MIDDLE = 200;  // from the centre of the screen up to the bar
constexpr float TITLE_X = 10;        // on the bar, in points
constexpr float ICON_SCALE = 0.17F;
constexpr Point FIRST_ICON{80, 77};  // position on the bar
constexpr float ICON_PITCH = 30;
constexpr float ROUND_END = 25;  // rounded end, from the centre of the last icon

}  // namespace

void SlotsPandaTipBar::init() {
    setPosition(0, screenSize().height / 2 + ABOVE_MIDDLE);
    imgAllTipBg_ = add(create<Sprite>("slots_tip_all.png"));
    imgAllTipBg_->setAnchor(0, 0.5F);
    imgAllTipBg_->setSlice(TITLE_X, 0, ROUND_END, 0);
    imgAllTipText_ = add(create<Sprite>("slots_tip_all_title.png"), 1);
    imgAllTipText_->setAnchor(0, 0.5F);
    imgAllTipText_->setX(TITLE_X);
}

void SlotsPandaTipBar::show(const std::vector<int>& symbols) {
    imgAllTipBg_->removeChildren();
    Point place = FIRST_ICON;
    for (const int symbol : symbols) {
        const auto icon = imgAllTipBg_->add(create<Sprite>("Slots_" + std::to_string(symbol) + ".png"));
        icon->setScale(ICON_SCALE);
        icon->setPosition(place);
        place.x += ICON_PITCH;
    }
    // Makes the panel no wider than its content, as the reels are close to the edge on narrow screens.
    imgAllTipBg_->setSize({place.x - ICON_PITCH + ROUND_END, imgAllTipBg_->size().height});
    setVisible(true);
}

}  // namespace slots
