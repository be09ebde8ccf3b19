#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"

namespace slots::SlotsFreeSpinPageParts {

std::string numberFont() {
    const std::string own = machineResource("Slots_freespin_number.fnt");
    return Engine::get().files().exists(own) ? own : "font/font_number_slots_freespin.fnt";
}

Ref<BitmapLabel> addNumber(Node& panel, const std::string& text) {
    const auto label = panel.add(create<BitmapLabel>(numberFont(), text));
    label->setPosition(panel.size().center());
    return label;
}

void openPage(Node& background) {
    background.run(act::scaleTo(0.3, 1, Ease::backOut()));
}

void startPulse(Node& button, std::function<void()> onTap) {
    button.setCascadeOpacity(true);
    button.run(act::forever(act::sequence({act::scaleTo(0.9, 1.15F), act::scaleTo(0.9, 1)})));
    button.onTap([onTap = std::move(onTap)] {
        resources().playMusicEffect("SlotsAudio_BtnClick");
        onTap();
    });
}

void startDimming(Node& button) {
    constexpr Color DIM{128, 128, 128};
    button.stopActions();
    button.run(act::forever(act::sequence({act::tintTo(0.9, DIM), act::tintTo(0.9, WHITE)})));
}

Ref<Sprite> addText(Node& background, const char* frame, std::optional<Point> offset) {
    if (!offset) return nullptr;
    const auto text = background.add(create<Sprite>(frame));
    text->setPosition(background.size().center() + *offset);
    return text;
}

}  // namespace slots::SlotsFreeSpinPageParts
