#include "Common/Widget/Table/PokerCard.h"

#include <cmath>

#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "host/widget/PokerView.h"

namespace slots {
namespace {

constexpr int FLIGHT_ACTION_TAG = 1;
constexpr double DEAL_DELAY_SECONDS = 0.4;
constexpr float OUT_OF_HAND_SCALE = 0.8F;
constexpr int OUT_OF_HAND_OPACITY = 150;

constexpr int SUITS = 4;
constexpr double REDUCE_INTERVAL_SECONDS = 0.05;

bool hasFace(PokerCard::Card card) {
    return card.suit >= 1 && card.suit <= SUITS && card.rank >= 1 && card.rank <= 13;
}

}  // namespace

void PokerCard::init() {
    setSize(SIZE);
    setAnchor(0.5F, 0.5F);
    setCascadeColor(true);
    setCascadeOpacity(true);
    back_ = add(create<Sprite>("Common/Poker/poker_back.png"));
    back_->setPosition(SIZE.center());
    open();
}

int PokerCard::compare(const PokerCard& other) const {
    return (card_.rank > other.card_.rank) - (card_.rank < other.card_.rank);
}

void PokerCard::open() {
    isOpen_ = true;
    refresh();
}

void PokerCard::cover() {
    isOpen_ = false;
    refresh();
}

void PokerCard::show(Card card) {
    modify(card);
    open();
}

void PokerCard::refresh() {
    if (isOpen_ && card_.suit > SUITS) return;
    const bool showsFace = isOpen_ && hasFace(card_);
    if (showsFace && !face_) {
        face_ = add(host::PokerView::create(card_.suit, card_.rank));
        face_->setPosition(SIZE.center());
    }
    if (showsFace) face_->loadCardImage(card_.suit, card_.rank);
    if (face_) face_->setVisible(showsFace);
    back_->setVisible(!showsFace);
}

void PokerCard::doCardAnimation(const Deal& deal, bool isVisibleFirst) {
    const auto sendDealCardMessage = [] { post(PokerCardDealMessage{}); };
    stopActions(FLIGHT_ACTION_TAG);
    setPosition(deal.startPos);
    std::vector<Ref<Action>> steps;
    if (deal.delay) {
        setVisible(isVisibleFirst);
        steps = {act::delay(*deal.delay), act::call(sendDealCardMessage)};
    } else {
        sendDealCardMessage();
    }
    if (deal.dealDelay) steps.push_back(act::delay(DEAL_DELAY_SECONDS));
    if (deal.delay) steps.push_back(act::show());
    steps.push_back(act::moveTo((deal.endPos - deal.startPos).length() / deal.moveSpeed, deal.endPos));
    if (deal.isTurnOpen) {
        cover();
        steps.push_back(flip(deal.turnOpenTime, [this] { open(); }));
    } else if (deal.moveEndHandler) {
        steps.push_back(act::call(deal.moveEndHandler));
    }
    run(act::sequence(std::move(steps)), FLIGHT_ACTION_TAG);
}

void PokerCard::turnOverInPlace(double seconds) {
    isFlipping_ = true;
    run(act::sequence({flip(seconds, [this, wasOpen = isOpen_] { wasOpen ? cover() : open(); }),
                       act::call([this] { isFlipping_ = false; })}));
}

Ref<Action> PokerCard::flip(double seconds, std::function<void()> changeFace) {
    return act::sequence({quarterTurn(seconds / 2, 0, 90), act::call(std::move(changeFace)),
                          quarterTurn(seconds / 2, -90, 0)});
}

// Turns the card by a quarter. The engine's own flip action would reset the tilt of the card.
Ref<Action> PokerCard::quarterTurn(double seconds, float from, float to) {
    return act::progress(
        seconds, [=, this](double t) { setFlipAngles(std::lerp(from, to, static_cast<float>(t)), tilt_); });
}

void PokerCard::stopFlipping() {
    stopActions();
    isFlipping_ = false;
    setFlipAngles(0, tilt_);
}

void PokerCard::set3DRotationAngle(float degrees) {
    tilt_ = -degrees;
    setFlipAngles(0, tilt_);
}

void PokerCard::pokerReduce() {
    if (reduceTimer_.active()) return;
    scaleNum_ = MAX_SCALE;
    reduceTimer_ = every(REDUCE_INTERVAL_SECONDS, [this](double elapsed) {
        setScale(scaleNum_);
        scaleNum_ -= static_cast<float>(elapsed);
        if (scaleNum_ < 1) reduceTimer_.stop();
    });
}

void PokerCard::showMaxGroupBg() {
    if (!maxBg_) {
        maxBg_ = add(create<Sprite>("Texas/TexasPokerScene/texas_maxcardbg.png"), -1);
        maxBg_->setPosition(SIZE.center());
    }
    setScale(1);
    setOpacity(255);
}

void PokerCard::hideMaxGroupBg() {
    removeMaxBg();
    setScale(OUT_OF_HAND_SCALE);
    setOpacity(OUT_OF_HAND_OPACITY);
}

void PokerCard::resetMaxGroup() {
    removeMaxBg();
    setScale(1);
    setOpacity(255);
}

void PokerCard::removeMaxBg() {
    if (maxBg_) maxBg_->remove();
    maxBg_ = nullptr;
}

void PokerCard::setCardOpacity(int opacity) {
    if (face_) face_->setOpacity(opacity);
}

void PokerCard::setShadowEnableVisible(bool visible) {
    if (face_) face_->setShadowEnableVisible(visible);
}

}  // namespace slots
