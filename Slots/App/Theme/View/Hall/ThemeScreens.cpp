#include "Slots/App/Theme/View/Hall/ThemeScreens.h"

#include <algorithm>

namespace slots {

void fillScreen(Node& screen, const std::string& picture) {
    screen.setSize(screenSize());
    screen.setTouchEnabled(true);
    const auto background = screen.add(create<Sprite>(picture), -1);
    background->setPosition(screen.size().center());
    const Size drawn = background->size();
    if (drawn.width <= 0 || drawn.height <= 0) return;
    background->setScale(
        std::max({1.0F, screen.size().width / drawn.width, screen.size().height / drawn.height}));
}

Ref<Button> addPageButton(Node& page, const std::string& name, const std::string& picture, Point at,
                          std::function<void()> press) {
    auto button = page.add(create<Button>(picture), 1);
    button->setName(name);
    button->setPosition(at);
    button->onTap(std::move(press));
    return button;
}

}  // namespace slots
