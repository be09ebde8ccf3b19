#include "Slots/App/View/Panda/SlotsPandaTipBar.h"

namespace slots {
namespace {

constexpr float ABOVE_MIDDLE = 200;
constexpr float ICON_SCALE = 0.17F;
constexpr Point FIRST_ICON{80, 77};
constexpr float ICON_PITCH = 30;

}  // namespace

void SlotsPandaTipBar::init() {
    setPosition(0, screenSize().height / 2 + ABOVE_MIDDLE);
    board_ = add(create<Sprite>("slots_tip_all.png"));
    board_->setAnchor(0, 0.5F);
    title_ = add(create<Sprite>("slots_tip_all_title.png"));
    title_->setAnchor(0, 0.5F);
    title_->setPosition(10, 0);
}

void SlotsPandaTipBar::show(const std::vector<int>& symbols) {
    for (const auto& icon : std::exchange(icons_, {})) icon->remove();
    Point place = FIRST_ICON;
    for (const int symbol : symbols) {
        const auto icon = board_->add(create<Sprite>("Slots_" + std::to_string(symbol) + ".png"));
        icon->setScale(ICON_SCALE);
        icon->setPosition(place);
        icons_.push_back(icon);
        place.x += ICON_PITCH;
    }
    setVisible(true);
}

}  // namespace slots
