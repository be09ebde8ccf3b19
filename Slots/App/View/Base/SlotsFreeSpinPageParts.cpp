#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"

#include <algorithm>
#include <map>
#include <memory>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Effect/SlotsNumberScrollEffect.h"

namespace slots::SlotsFreeSpinPageParts {
namespace {

void cascadeOpacity(Node& node) {
    node.setCascadeOpacity(true);
    for (const auto& child : node.children()) cascadeOpacity(*child);
}

}  // namespace

std::string numberFont() {
    const std::string own = machineResource("Slots_freespin_number.fnt");
    return Engine::get().files().exists(own) ? own : COMMON_NUMBERS;
}

Ref<BitmapLabel> addNumber(Node& panel, const std::string& font, const std::string& text) {
    panel.setCascadeOpacity(true);  // lets the text fade with its page
    const auto label = panel.add(create<BitmapLabel>(font, text));
    label->setPosition(panel.size().center());
    return label;
}

Ref<BitmapLabel> addChips(Node& panel, const std::string& font, Chips chips) {
    const auto label = addNumber(panel, font, GameUtil::formatNumberWithFormat(chips));
    label->setScale(std::min(1.0F, panel.size().width / panel.scaleX() / label->size().width));
    return label;
}

void countUp(BitmapLabel& label, Chips number, double seconds) {
    const auto counter =
        std::make_shared<SlotsNumberScrollEffect>([&label](const std::string& text) { label.setText(text); });
    counter->showScrollEffect(number, seconds);
    label.every(0, [counter](double dt) { counter->update(dt); });
}

void fadeIn(Node& number) {
    number.setOpacity(0);
    number.run(act::fadeIn(0.8));
}

void growBackground(Node& background) {
    background.run(act::scaleTo(0.3, 1));
}

void startPulse(Node& button, double seconds, float large, float small) {
    button.run(act::forever(act::sequence({act::scaleTo(seconds, large), act::scaleTo(seconds, small)})));
}

void onClick(Node& button, std::function<void()> onTap) {
    button.onTap([onTap = std::move(onTap)] {
        playCommonSound("SlotsAudio_BtnClick");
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

std::vector<Ref<Sprite>> addTexts(Node& background, Node& button, const SlotsFreeSpinPage& page,
                                  const PagePositions& places) {
    std::vector<Ref<Sprite>> texts;
    const std::map<std::string, std::optional<Point>> offsets{{"title", places.title},
                                                              {"content1", places.content1},
                                                              {"content2", places.content2},
                                                              {"content3", places.content3}};
    for (const auto& [place, picture] : page.texts) {
        if (picture.empty()) continue;
        const auto offset = offsets.find(place);
        if (offset == offsets.end()) {
            addText(button, picture.c_str(), places.button)->setScale(places.buttonScale);
            continue;
        }
        const auto text = addText(background, picture.c_str(), offset->second);
        if (!text) continue;
        if (std::ranges::find(page.leftAligned, place) != page.leftAligned.end()) text->setAnchor(0, 0.5F);
        texts.push_back(text);
    }
    return texts;
}

void closePage(Node& background, const SlotsFreeSpinPage& page, std::function<void()> done) {
    if (!page.pops) {
        done();
        return;
    }
    Node& scenery = *background.parent();
    cascadeOpacity(scenery);
    scenery.run(act::fadeOut(0.3));
    background.run(act::scaleTo(0.25, 1.8F));
    background.run(act::sequence({act::delay(page.leaveTime), act::call(std::move(done))}));
}

}  // namespace slots::SlotsFreeSpinPageParts
