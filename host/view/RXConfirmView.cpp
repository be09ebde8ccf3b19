#include "host/view/RXConfirmView.h"

#include "host/widget/HallArt.h"

namespace host {

using namespace engine;

RXConfirmView::RXConfirmView(std::string title, std::string text, int look)
    : DialogView("Hall/ConformView"), title_(std::move(title)), text_(std::move(text)), look_(look) {}

Ref<RXConfirmView> RXConfirmView::create(const std::string& title, const std::string& text, int look) {
    return engine::create<RXConfirmView>(title, text, look);
}

void RXConfirmView::init() {
    DialogView::init();
    // Removes line breaks at the end of the title, which would move it up.
    setText("title", localized(title_.substr(0, title_.find_last_not_of(" \n") + 1)));
    showText(localized(text_));
    const char* mood = look_ == UNHAPPY ? "hall_mood_unhappy.png"
                       : look_ == VIDEO ? "hall_mood_video.png"
                                        : "";
    if (*mood) {
        picture("mood")->setPicture(mood);
    } else {
        picture("mood")->setVisible(false);
        label("text")->setX(content()->size().width / 2);
    }
    button("close")->setVisible(false);
}

// Texts with line breaks of their own are scaled to fit instead of being wrapped.
void RXConfirmView::showText(const std::string& text) {
    const auto body = label("text");
    if (text.find('\n') != std::string::npos) {
        const float width = body->size().width;
        body->setBox({}, Align::Center);
        body->setMaxWidth(width);
    }
    body->setText(text);
}

void RXConfirmView::addButton(const std::string& title, std::function<void()> f) {
    auto button = createHallButton(buttons_.empty() ? "green" : "blue", title);
    button->setName("answer" + std::to_string(buttons_.size() + 1));
    onPress(*button, [this, f] { closeAndCall(f); });
    buttons_.push_back(button);
    onLastButton_ = std::move(f);
}

void RXConfirmView::addCloseButton(std::function<void()> f) {
    onClose_ = std::move(f);
    button("close")->setVisible(true);
    onTapOf("close", [this] { closeAndCall(onClose_); });
}

void RXConfirmView::show(const std::string& title, std::function<void()> f) {
    addButton(title, std::move(f));
    placeButtons();
    DialogView::show();
}

void RXConfirmView::placeButtons() {
    const auto row = node("buttons");
    const float step = row->size().width / static_cast<float>(buttons_.size());
    float x = step / 2;
    for (const auto& button : buttons_) {
        button->setPosition(x, row->size().height / 2);
        button->setCostly(buttons_.size() > 1);  // ignores repeated taps if there is a choice to make
        row->add(button);
        x += step;
    }
}

// The back key acts like the close button if there is one, and otherwise like a single button, because the
// game may wait for its callback. Of several buttons it chooses none.
void RXConfirmView::onBackKey() {
    if (button("close")->visible()) return closeAndCall(onClose_);
    closeAndCall(buttons_.size() == 1 ? onLastButton_ : nullptr);
}

void RXConfirmView::closeAndCall(const std::function<void()>& f) {
    close();
    if (f) f();
}

}  // namespace host
