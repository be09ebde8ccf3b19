#include "Common/Widget/Table/PokerCardInfoView.h"

#include <algorithm>

#include "Common/Widget/Table/PokerCard.h"

namespace slots {
namespace {

constexpr float CARD_OFFSET = 20;
constexpr float TILTED_SCALE = 0.35F;
constexpr float OWN_CARD_SCALE = 1.15F;
constexpr float FOLDED_SEAT_SCALE = 0.85F;
constexpr double TURN_INTERVAL_SECONDS = 0.18;
constexpr Color GREY{100, 100, 100};
// Distance between the two rows, as a part of a card's height.
constexpr float SECOND_ROW_OFFSET = 0.55F;

// The player's own cards slide up from behind the lower edge of this rectangle.
constexpr Rect CLIP_RECT{-130, -40, 260, 120};
constexpr Point CLIP_POSITION{5, 30};

struct OwnCardPose {
    Point hidden, place;
    float hiddenRotation, rotation, dealtRotation;
};
constexpr OwnCardPose OWN_CARD_POSES[] = {
    {{-40, -140}, {-40, -10}, -17, -14, -12},
    {{33, -150}, {35, -10}, -14, 14, 14},
};

const OwnCardPose& ownCardPose(int index) {
    return OWN_CARD_POSES[index == 0 ? 0 : 1];
}

// Stops a turning card and makes it visible. Call this before moving the card elsewhere.
void stopCard(PokerCard& card) {
    card.stopFlipping();
    card.setVisible(true);
}

}  // namespace

void PokerCardInfoView::init() {
    setCascadeOpacity(true);
}

void PokerCardInfoView::setTableSide(std::optional<PokerTableSide> side) {
    tableSide_ = side;
    resetCardPosition();
}

void PokerCardInfoView::resetCardPosition() {
    for (int index = 0; const auto& card : cardsRow_) {
        stopCard(*card);
        // Adds only cards of the player's own hand to the clipped layer, as it would cut off others.
        if (clippedLayer_) (isOwnHand() ? *clippedLayer_ : *this).add(card);
        setCardPosition(*card, index++);
    }
}

struct PokerCardInfoView::CardPose {
    Point position;
    float scale = 1;
    float rotation = 0;
    float tilt = 0;
    int z = 0;
};

PokerCardInfoView::CardPose PokerCardInfoView::poseOf(const PokerCard& card, int index, bool isRow2) const {
    CardPose pose = tableSide_ == PokerTableSide::middle ? middlePose(index)
                    : newStyle_                          ? tiltedPose(index)
                                                         : fannedPose(index);
    if (isRow2) pose.position.y -= SECOND_ROW_OFFSET * card.size().height * pose.scale;
    return pose;
}

void PokerCardInfoView::setCardPosition(PokerCard& card, int index, bool isRow2) const {
    const CardPose pose = poseOf(card, index, isRow2);
    card.setPosition(pose.position);
    card.setScale(pose.scale);
    card.setRotation(pose.rotation);
    card.set3DRotationAngle(pose.tilt);
    card.setZ(pose.z);
    if (isOwnHand()) card.open();
}

PokerCardInfoView::CardPose PokerCardInfoView::middlePose(int index) const {
    if (isMyself_)
        return {.position = ownCardPose(index).place,
                .scale = OWN_CARD_SCALE,
                .rotation = ownCardPose(index).rotation};
    if (index == 0) return {.position = {5, 190}, .scale = TILTED_SCALE, .rotation = -10, .tilt = 30};
    return {.position = {10, 190}, .scale = TILTED_SCALE, .rotation = 10, .tilt = 30};
}

PokerCardInfoView::CardPose PokerCardInfoView::tiltedPose(int index) const {
    const bool isRight = tableSide_ == PokerTableSide::right;
    const bool isFarSide = parent() && parent()->position().y > screenSize().height / 2;
    const float turn = index == 0 ? 45.F : 65.F;
    CardPose pose{.position = {}, .scale = TILTED_SCALE, .tilt = 20};
    if (isFarSide) {
        pose.position = {isRight ? -25.F : 25.F, -95};
        pose.rotation = turn + (isRight ? 180.F : 90.F);
    } else {
        pose.position = {isRight ? -30.F : 20.F, 70};
        pose.rotation = isRight ? -turn : turn;
    }
    return pose;
}

// In a fan that runs to the left, the first card is on top, because the readable corner is the left one.
PokerCardInfoView::CardPose PokerCardInfoView::fannedPose(int index) const {
    const bool isRight = tableSide_ == PokerTableSide::right;
    const float x = PokerCard::SIZE.width / 2 + CARD_OFFSET * static_cast<float>(index);
    return {.position = {isRight ? -x : x, 20}, .z = isRight ? -index : 0};
}

void PokerCardInfoView::giveCard(const GiveCard& given) {
    const auto& card = given.card;
    if (!card) return;
    Row& row = given.isRow2 ? cardsRow2_ : cardsRow_;
    setCardPosition(*card, static_cast<int>(row.size()), given.isRow2);
    row.push_back(card);
    add(card, card->z());
    if (!given.isDeal) return;
    if (isOwnHand() && !given.isRow2) {
        playDealAnimationForMyself(card);
    } else {
        const Point place = card->position();
        card->dealCard({.startPos = startPos_.value_or(place),
                        .endPos = place,
                        .delay = given.delay,
                        .dealDelay = given.dealDelay});
    }
}

Node& PokerCardInfoView::clippedLayer() {
    if (!clippedLayer_) {
        const auto window = add(create<Panel>(Size{CLIP_RECT.width, CLIP_RECT.height}));
        window->setClipping(true);
        window->setPosition(CLIP_POSITION + Point{CLIP_RECT.x, CLIP_RECT.y});
        clippedLayer_ = window->add(create<Node>());
        clippedLayer_->setPosition(-CLIP_RECT.x, -CLIP_RECT.y);
    }
    return *clippedLayer_;
}

// Deals the player's own two cards. Both wait below the edge until the second one has arrived.
void PokerCardInfoView::playDealAnimationForMyself(const Ref<PokerCard>& card) {
    const int index = static_cast<int>(cardsRow_.size()) - 1;
    clippedLayer().add(card);
    card->cover();
    card->setPosition(ownCardPose(index).hidden);
    card->setRotation(ownCardPose(index).hiddenRotation);
    if (index != 1) return;
    raiseOwnCard(*cardsRow_[0], 0);
    raiseOwnCard(*cardsRow_[1], 1);
}

void PokerCardInfoView::raiseOwnCard(PokerCard& card, int index) {
    const auto pulse = act::sequence({act::delay(0.6), act::scaleTo(0.1, 1.3F), act::scaleTo(0.05, 1),
                                      act::scaleTo(0.05, OWN_CARD_SCALE)});
    card.run(act::sequence({act::together({
                                act::sequence({act::scaleTo(0.1, 1.3F), act::scaleTo(0.2, OWN_CARD_SCALE)}),
                                act::moveTo(0.3, ownCardPose(index).place),
                                act::rotateTo(0.3, ownCardPose(index).dealtRotation),
                            }),
                            act::delay(0.3), act::call([&card] {
                                if (card.isCover()) card.turnOverInPlace(0.5);  // not if already shown
                            }),
                            pulse}));
}

void PokerCardInfoView::splitCards(const Row& row1, const Row& row2) {
    // Copies the rows, because the arguments may be this view's own rows, which are cleared below.
    const Row first = row1;
    const Row second = row2;
    for (const Row* row : {&first, &second}) {
        for (const auto& card : *row) {
            stopCard(*card);
            if (card->parent()) card->detach();
        }
    }
    clearAllCards();
    for (const auto& card : first) giveCard({.card = card});
    for (const auto& card : second) giveCard({.card = card, .isRow2 = true});
}

void PokerCardInfoView::clearAllCards() {
    for (Row* row : {&cardsRow_, &cardsRow2_}) {
        for (const auto& card : *row)
            if (card->parent()) card->remove();
        row->clear();
    }
}

void PokerCardInfoView::turnOnCoverCards(const std::vector<int>& cards, bool isRow2, double delay) {
    const Row& row = isRow2 ? cardsRow2_ : cardsRow_;
    for (std::size_t i = 0; i < std::min(cards.size(), row.size()); ++i) {
        PokerCard& card = *row[i];
        if (!card.isCover()) continue;
        card.modify(TableGameUtil::GetCard(cards[i]).value_or(PokerCard::Card{}));
        card.turnOverCard({.startPos = card.position(),  // the card may still be moving
                           .endPos = poseOf(card, static_cast<int>(i), isRow2).position,
                           .delay = delay,
                           .isTurnOpen = true});
        delay += TURN_INTERVAL_SECONDS;
    }
}

void PokerCardInfoView::foldCard() {
    if (!parent()) return;
    const Point middle = offsetFromScreenCenter(150) * (1 / FOLDED_SEAT_SCALE);
    for (const auto& card : cardsRow_) {
        stopCard(*card);
        if (clippedLayer_ && card->parent() == clippedLayer_.get()) {  // the layer would clip the flying card
            add(card);
            card->setPosition(card->position() + CLIP_POSITION);
        }
        card->run(act::sequence({act::moveTo(0.5, middle), act::call([this, leaving = card.get()] {
                                     std::erase_if(cardsRow_,
                                                   [=](const auto& each) { return each.get() == leaving; });
                                 }),
                                 act::removeSelf()}));
    }
}

void PokerCardInfoView::playGiveUpEffect() {
    for (const auto& card : cardsRow_) card->setColor(GREY);
}

void PokerCardInfoView::playReloadedEffect() {
    for (const auto& card : cardsRow_) card->setColor(WHITE);
}

void PokerCardInfoView::resetGiveCardStartPos() {
    if (parent()) startPos_ = offsetFromScreenCenter(160);
}

Point PokerCardInfoView::offsetFromScreenCenter(float raisedBy) const {
    const float scale = parent()->scaleX() * scaleX();
    return (screenSize().center() + Point{0, raisedBy} - worldPosition()) * (1 / scale);
}

}  // namespace slots
