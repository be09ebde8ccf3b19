#include "Slots/App/View/Base/SlotsFreeSpinPageParts.h"

#include <algorithm>
#include <map>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"

namespace slots::SlotsFreeSpinPageParts {

std::string numberFont() {
    const std::string own = machineResource("Slots_freespin_number.fnt");
    return Engine::get().files().exists(own) ? own : "font/font_number_slots_freespin.fnt";
}

Ref<BitmapLabel> addNumber(Node& panel, const std::string& text) {
    panel.setCascadeOpacity(true);  // it fades with its page
    const auto label = panel.add(create<BitmapLabel>(numberFont(), text));
    label->setPosition(panel.size().center());
    return label;
}

Ref<BitmapLabel> addChips(Node& panel, Chips chips) {
    const auto label = addNumber(panel, GameUtil::formatNumberWithFormat(chips));
    label->setScale(std::min(1.0F, panel.size().width / panel.scaleX() / label->size().width));
    return label;
}

void openPage(Node& background) {
    background.run(act::scaleTo(0.3, 1, Ease::backOut()));
}

void startBeating(Node& number) {
    const auto to = [rest = number.scaleX()](double time, float by) {
        return act::scaleTo(time, rest * by, Ease::sineInOut());
    };
    number.run(act::forever(
        act::sequence({act::delay(0.7), to(0.12, 1.16F), to(0.16, 1), to(0.12, 1.08F), to(0.3, 1)})));
}

void startPulse(Node& button, std::function<void()> onTap) {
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

void addTexts(Node& background, Node& button, const SlotsFreeSpinPage& page, const PagePositions& places) {
    const std::map<std::string, std::optional<Point>> offsets{{"title", places.title},
                                                              {"content1", places.content1},
                                                              {"content2", places.content2},
                                                              {"content3", places.content3}};
    for (const auto& [place, picture] : page.texts) {
        if (picture.empty()) continue;
        const auto offset = offsets.find(place);
        const auto text = offset == offsets.end() ? addText(button, picture.c_str(), Point{})
                                                  : addText(background, picture.c_str(), offset->second);
        const bool isLeft = std::ranges::find(page.leftAligned, place) != page.leftAligned.end();
        if (text && isLeft) text->setAnchor(0, 0.5F);
        if (text) text->setName(place);
    }
}

void layInRow(const std::vector<std::pair<Node*, Rect>>& parts, float x, float gap) {
    float width = -gap;
    for (const auto& [part, drawn] : parts) width += drawn.width + gap;
    float left = x - width / 2;
    for (const auto& [part, drawn] : parts) {
        part->setX(left - drawn.x + part->anchor().x * part->size().width);
        left += drawn.width + gap;
    }
}

void joinSpinsPlayed(Node& background, Node& number, const Node& sum) {
    // So small, the numbers of the sum are too rich to be read.
    constexpr const char* PLAIN_NUMBERS = "font/font_slots_jackpot.fnt";
    constexpr float PLAIN_HEIGHT = 30;
    constexpr float GAP = 10;
    const auto words = background.find<Sprite>("content2");
    if (!words || !words->frame() || number.children().empty()) return;
    auto& digits = dynamic_cast<BitmapLabel&>(*number.children().front());
    digits.setFont(PLAIN_NUMBERS);
    digits.setScale(words->frame()->trimmed.height / PLAIN_HEIGHT / number.scaleX());
    const float width = digits.size().width * digits.scaleX() * number.scaleX();
    const float middle = number.anchor().x * number.size().width;
    layInRow({{words.get(), words->frame()->trimmed}, {&number, {middle - width / 2, 0, width, 0}}},
             sum.position().x, GAP);
    number.setY(words->position().y);
}

void leavePage(Node& background, const SlotsFreeSpinPage& page, std::function<void()> done) {
    if (page.leaveTime <= 0) {
        done();
        return;
    }
    background.setCascadeOpacity(true);
    background.run(act::fadeOut(page.leaveTime));
    background.run(
        act::sequence({act::scaleTo(page.leaveTime, page.leaveScale), act::call(std::move(done))}));
}

}  // namespace slots::SlotsFreeSpinPageParts
