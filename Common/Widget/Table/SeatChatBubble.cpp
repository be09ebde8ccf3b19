#include "Common/Widget/Table/SeatChatBubble.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/Table/ChatText.h"

namespace slots {
namespace {

constexpr float FACE_SCALE = 0.7F;
constexpr float TEXT_SIZE = 20;
constexpr Color TEXT_COLOR{42, 22, 90};
constexpr float TEXT_MARGIN = 22;

}  // namespace

void SeatChatBubble::init() {
    faces_ = ScopedSpriteSheet(ChatText::FACES_SHEET);
    bubble_ = add(create<Sprite>("chatc_l.png"));
    bubble_->setCascadeOpacity(true);
    face_ = add(create<Sprite>(), 1);
    text_ = bubble_->add(create<Label>("", GLOBAL_FONT_NAME_IOS(), TEXT_SIZE));
    text_->setColor(TEXT_COLOR);
    text_->setMaxWidth(bubble_->size().width - TEXT_MARGIN);
    text_->setPosition(bubble_->size().center() + Point{0, 8});
    hideMessage();
}

void SeatChatBubble::place(PokerTableSide side, bool isLow) {
    const Size seat = size();
    const Size bubble = bubble_->size();
    const Point middle = seat.center();
    bubble_->setPicture(side == PokerTableSide::left ? "chatc_l.png" : "chatc_r.png");
    if (side == PokerTableSide::middle) {
        bubble_->setPosition(middle + Point{-100, 110 - bubble.height / 2});
        face_->setPosition(20, seat.height - 20);
        return;
    }
    const float direction = side == PokerTableSide::left ? 1.F : -1.F;
    const Point lowered = isLow ? Point{direction * 70, -70} : Point{};
    bubble_->setPosition(middle + Point{direction * (20 + bubble.width / 2), 180 - bubble.height / 2} +
                         lowered);
    face_->setPosition(direction > 0 ? seat.width + 20 : -20, middle.y);
}

void SeatChatBubble::setSeatScale(float scale) {
    seatScale_ = scale;
    bubble_->setScale(1 / scale);
    face_->setScale(FACE_SCALE / scale);
}

void SeatChatBubble::say(const std::string& message) {
    hideMessage();
    if (!ChatText::isFace(message)) {
        text_->setText(message);
        popUp(*bubble_, 1 / seatScale_);
    } else if (const auto picture = ChatText::facePicture(message)) {
        face_->setPicture(*picture);
        popUp(*face_, FACE_SCALE * (isRoulette ? 0.8F : 1) / seatScale_);
    }
}

void SeatChatBubble::popUp(Node& speech, float scale) {
    speech.setVisible(true);
    speech.setScale(0);
    speech.run(act::sequence({act::scaleTo(0.3, scale), act::delay(6), act::scaleTo(0.3, 0),
                              act::call([this] { hideMessage(); })}));
}

void SeatChatBubble::hideMessage() {
    for (Node* speech : {static_cast<Node*>(bubble_.get()), static_cast<Node*>(face_.get())}) {
        speech->stopActions();
        speech->setVisible(false);
    }
}

}  // namespace slots
