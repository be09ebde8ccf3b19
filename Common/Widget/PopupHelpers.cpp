/*
 * Building blocks for pop-ups: dark covers that take touches, a back key handler, and a close
 * button that joins tap and back key in one callback.
 */
#include "Common/Widget/PopupHelpers.h"

namespace slots {

Ref<Panel> addDimOverlay(Node& popup, std::uint8_t darkness, int z) {
    const auto shade = popup.add(create<Panel>(screenSize(), Color{0, 0, 0, darkness}), z);
    shade->setTouchEnabled(true);
    return shade;
}

void coverScreen(Panel& popup) {
    popup.setSize(screenSize());
    popup.setAnchor(0.5F, 0.5F);
    popup.setPosition(screenSize().center());
    popup.setFill(Color{0, 0, 0, 180});
    popup.setTouchEnabled(true);
}

void onBackKey(Node& popup, std::function<void()> close) {
    popup.onKey([close = std::move(close)](KeyEvent& event) {
        if (event.key != Key::Back) return;
        // Stopped before close(), which may remove the pop-up this handler belongs to.
        event.stopPropagation();
        close();
    });
}

Ref<Button> addCloseButton(Node& box, const std::string& name, float fromEdges, std::function<void()> close) {
    auto button = box.add(create<Button>("Common/common_btn_close.png", "Common/common_btn_close_on.png"));
    button->setName(name);
    button->setPosition(box.size().width - fromEdges, box.size().height - fromEdges);
    // The tap handler gets a copy first; moving `close` into onBackKey earlier would leave an
    // empty function for the tap.
    button->onTap(close);
    onBackKey(*button, std::move(close));
    return button;
}

}  // namespace slots
