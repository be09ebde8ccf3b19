#include "Slots/App/View/Panda/SlotsPandaTipBar.h"

namespace slots {
namespace {

constexpr float FROM_EDGE = 46, ABOVE_MIDDLE = 214;
constexpr float ICON_SCALE = 0.45F;
constexpr float FIRST_ICON = 60, ICON_PITCH = 73;  // downwards from the title

}  // namespace

void SlotsPandaTipBar::init() {
    setPosition(FROM_EDGE, screenSize().height / 2 + ABOVE_MIDDLE);
    add(create<Sprite>("slots_tip_all.png"));
    title_ = add(create<Sprite>("slots_tip_all_title.png"));
}

void SlotsPandaTipBar::show(const std::vector<int>& symbols) {
    for (const auto& icon : std::exchange(icons_, {})) icon->remove();
    float y = -FIRST_ICON;
    for (const int symbol : symbols) {
        const auto link = add(create<Sprite>("slots_tip_link.png"), -1);
        link->setPosition(0, y);
        const auto icon = link->add(create<Sprite>("Slots_" + std::to_string(symbol) + ".png"));
        icon->setScale(ICON_SCALE);
        icon->setPosition(link->size().center());
        icons_.push_back(link);
        y -= ICON_PITCH;
    }
    setVisible(true);
}

}  // namespace slots
