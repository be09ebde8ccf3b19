#include "host/view/RXPromptView.h"

#include <algorithm>

#include "engine/Engine.h"
#include "engine/scene/Action.h"
#include "engine/widgets/Sprite.h"
#include "host/widget/HallArt.h"

namespace host {

using namespace engine;

namespace {

constexpr const char* NODE_NAME = "RXPromptView";
constexpr float TEXT_WIDTH = 520;

const char* moodPicture(int look) {
    switch (look) {
        case RXPromptView::HAPPY:
            return "hall_mood_happy.png";
        case RXPromptView::UNHAPPY:
            return "hall_mood_unhappy.png";
        default:
            return "hall_mood_note.png";
    }
}

}  // namespace

void RXPromptView::show(const std::string& text, int look) {
    const auto& overlay = Engine::get().director().overlay();
    if (auto earlier = overlay->childByName(NODE_NAME)) earlier->remove();

    auto label = createHallLabel(localized(text), 24);
    const bool wraps = label->size().width > TEXT_WIDTH;
    if (wraps) label->setBox({TEXT_WIDTH, 0}, Align::Center);

    auto note = create<Sprite>("hall_prompt.png");
    note->setName(NODE_NAME);
    note->setSlice(40, 30, 40, 30);
    note->setSize({label->size().width + 150, std::max(84.f, label->size().height + 40)});
    note->setPosition(screenSize().center());
    note->setCascadeOpacity(true);

    const double readingTime = std::max(1.6, 0.06 * static_cast<double>(label->text().size()));
    const float middle = note->size().height / 2;
    auto face = note->add(create<Sprite>(moodPicture(look)));
    face->setScale(0.5f);
    face->setPosition(48, middle);
    label->setPosition(note->size().width / 2 + 30, middle);
    note->add(label);

    overlay->add(note);
    note->setOpacity(0);
    note->setScale(0.8f);
    note->run(act::scaleTo(0.2, 1, Ease::backOut()));
    note->run(
        act::sequence({act::fadeIn(0.15), act::delay(readingTime), act::fadeOut(0.25), act::removeSelf()}));
}

}  // namespace host
