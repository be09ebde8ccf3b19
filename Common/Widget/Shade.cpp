/*
 * Adds a dark layer that takes touches behind a pop-up, and lets the back key close the pop-up
 * without reaching other nodes.
 */
#include "Common/Widget/Shade.h"

namespace slots {

Ref<Panel> addShade(Node& popup, std::uint8_t darkness, int z) {
    const auto shade = popup.add(create<Panel>(screenSize(), Color{0, 0, 0, darkness}), z);
    shade->setTouchEnabled(true);
    return shade;
}

void onBackKey(Node& popup, std::function<void()> close) {
    popup.onKey([close = std::move(close)](KeyEvent& event) {
        if (event.key != Key::Back) return;
        event.stopPropagation();
        close();
    });
}

}  // namespace slots
