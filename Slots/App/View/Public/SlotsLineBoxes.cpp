#include "Slots/App/View/Public/SlotsLineBoxes.h"

#include <algorithm>
#include <cmath>

#include "Common/GlobalConfig.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"

namespace slots {
namespace {

constexpr const char* BOX = "Slots_line.png";
constexpr float ABOVE_MIDDLE = 40;
constexpr float HIDDEN = 62;  // beyond the screen's edge
constexpr float SPEED = 200;  // points a second

Point getLineBoxNumPos(const Sprite& box) {
    return box.size().center() + Point{0, 12} + config().lineBoxPos;
}

}  // namespace

void SlotsLineBoxes::init() {
    if (!Engine::get().pictures().hasFrame(BOX)) return;
    const float height = screenSize().height / 2 + ABOVE_MIDDLE;
    const auto left = makeBox();
    left->setPosition(-HIDDEN, height);
    const auto right = makeBox();
    right->setPosition(screenSize().width + HIDDEN, height);
    left->setVisible(false);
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
    const Point place = box.size().center() + caption.place;
    if (!caption.picture.empty()) {
        box.add(create<Sprite>(caption.picture))->setPosition(place);
        return;
    }
    const auto text = box.add(create<Label>(I18N("LINE"), GLOBAL_FONT_NAME_IOS(), caption.fontSize));
    text->setMaxWidth(box.size().width * 0.66F - std::abs(caption.place.x));
    text->setColor(caption.color);
    text->setPosition(place);
}

void SlotsLineBoxes::setNumber(int lines) {
    for (const auto& number : numbers_) number->setText(std::to_string(lines));
}

void SlotsLineBoxes::moveLineBox(double dt) {
    if (boxes_.empty()) return;
    const float shown = (screenSize().width - DESIGN_RESOLUTION_WIDTH) / 4 + 54;
    const float way = SPEED * static_cast<float>(dt);
    const float x = boxes_.front()->position().x;
    boxes_.front()->setX(isIn_ ? std::min(x + way, shown) : std::max(x - way, -HIDDEN));
    boxes_.back()->setX(screenSize().width - boxes_.front()->position().x);
}

}  // namespace slots
