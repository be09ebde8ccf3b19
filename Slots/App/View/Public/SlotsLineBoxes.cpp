#include "Slots/App/View/Public/SlotsLineBoxes.h"

#include <algorithm>
#include <cmath>

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {
namespace {

constexpr const char* BOX = "Slots_line.png";
constexpr float Y_OFFSET = 40;
constexpr float HIDDEN_OFFSET = 62;  // points beyond the screen's edge
constexpr float SPEED = 200;         // points per second

Point getLineBoxNumPos(const Sprite& box) {
    return box.size().center() + Point{0, 12} + config().lineBoxPos;
}

}  // namespace

void SlotsLineBoxes::init() {
    if (!Engine::get().pictures().hasFrame(BOX)) return;
    const float height = screenSize().height / 2 + Y_OFFSET;
    const auto left = makeBox();
    left->setPosition(-HIDDEN_OFFSET, height);
    const auto right = makeBox();
    right->setPosition(screenSize().width + HIDDEN_OFFSET, height);
    left->setVisible(false);
    every(0, [this](double dt) { moveLineBox(dt); });
}

Ref<Sprite> SlotsLineBoxes::makeBox() {
    const auto box = add(create<Sprite>(BOX));
    const auto number = box->add(create<Label>("25", GLOBAL_FONT_NAME_IOS(), 36.0F));
    number->setPosition(getLineBoxNumPos(*box));
    number->setColor(config().lineBoxColor);
    if (const auto& caption = config().lineBoxCaption) addCaption(*box, *caption);
    boxes_.push_back(box);
    numbers_.push_back(number);
    return box;
}

void SlotsLineBoxes::addCaption(Sprite& box, const LineBoxCaption& caption) {
    const Point place = box.size().center() + caption.position;
    if (!caption.picture.empty()) {
        box.add(create<Sprite>(caption.picture))->setPosition(place);
        return;
    }
    const auto text = box.add(create<Label>(I18N("LINE"), GLOBAL_FONT_NAME_IOS(), caption.fontSize));
    text->setMaxWidth(box.size().width * 0.66F - std::abs(caption.position.x));
    text->setColor(caption.color);
    text->setPosition(place);
}

void SlotsLineBoxes::setNumber(int lines) {
    for (const auto& number : numbers_) number->setText(std::to_string(lines));
}

void SlotsLineBoxes::moveLineBox(double dt) {
    const float shownX = (screenSize().width - DESIGN_RESOLUTION_WIDTH) / 4 + 54;
    const float distance = SPEED * static_cast<float>(dt);
    const float x = boxes_.front()->position().x;
    boxes_.front()->setX(isShown_ ? std::min(x + distance, shownX) : std::max(x - distance, -HIDDEN_OFFSET));
    boxes_.back()->setX(screenSize().width - boxes_.front()->position().x);
}

}  // namespace slots
