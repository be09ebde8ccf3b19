/*
 * Extends the seat with the actions behind the test buttons: dealing, folding, bets, win effects
 * and gifts. Several of them are toggles that read the seat's own state, so each seat can be in a
 * different phase. addAllSeatsButton passes one such action to all seats of a scene.
 */
#include "Slots/App/Test/TestSeat.h"

#include "Common/GameLog.h"
#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/Table/ChipView.h"
#include "Common/Widget/Table/PokerCard.h"
#include "Common/Widget/Table/PokerCardInfoView.h"
#include "Common/Widget/Table/SeatGlow.h"
#include "host/widget/WebGiftFlyView.h"

namespace slots {

void TestBet::init() {
    constexpr Size PLACE{248, 70};  // keeps the text clear of the cards on the table
    setCascadeOpacity(true);
    setSize(PLACE);
    const auto stack = add(create<ChipView>());
    stack->setChip(chips_);
    const auto text =
        add(create<Label>("CHECK\n" + GameUtil::getFormatChips(chips_), GLOBAL_FONT_NAME_IOS(), 18.F));
    text->setAlign(Align::Center);
    text->setPosition(isLeft_ ? -54 : 54, 0);  // on the outer side, clear of all cards
    // Starts hidden, so that the first toggleVisible fades the bet in.
    setVisible(false);
}

void TestBet::toggleVisible() {
    constexpr double SECONDS = 0.5;
    // Ends a fade still under way, which would otherwise work against the new one.
    stopActions();
    if (visible()) {
        run(act::sequence({act::fadeOut(SECONDS), act::hide()}));
        return;
    }
    setVisible(true);
    // The fade-in must start from transparent, whatever opacity the last fade left.
    setOpacity(0);
    run(act::fadeIn(SECONDS));
}

void TestSeat::dealHand() {
    addCardInfoView(create<PokerCardInfoView>());
    for (int rank = 1; rank <= 2; ++rank) {
        // The first number is drawn from 1 to 4; the ranks are fixed, so a hand has ranks 1 and 2.
        const auto card = create<PokerCard>(PokerCard::Card{Engine::get().random().whole(1, 4), rank});
        card->cover();
        // The view was added above, so it exists here. The card is covered before it is given and
        // stays so until showHoldCards.
        getCardView()->giveCard({.card = card, .isDeal = true, .delay = 0});
        printTestMessage("player {} holds {}", getPlayerId(), TableGameUtil::GetCardByChinese(card->card()));
    }
}

void TestSeat::fold() {
    // A second press takes the player back in; the cards are folded in both cases if there are
    // any.
    if (isGivingUp()) {
        playReloadedEffect();
        refreshChips();
    } else {
        playGiveUpEffect();
    }
    if (getCardView()) getCardView()->foldCard();
}

void TestSeat::showHoldCards(const std::vector<int>& cards) {
    if (getCardView()) getCardView()->turnOnCoverCards(cards);
}

void TestSeat::showWinName(const std::string& name) {
    const auto label = add(create<Label>(name, GLOBAL_FONT_NAME_IOS(), 26.F), 100);
    label->setOutline({60, 20, 0}, 3);
    label->setPosition(size().width / 2, size().height + 20);
    label->run(act::sequence({act::delay(2), act::fadeOut(0.4), act::removeSelf()}));
}

void TestSeat::toggleBet() {
    constexpr Chips BET = 5200;
    // Created on the first press. The side is read at that moment and decides where the text goes;
    // the text doesn't move if the seat changes sides later.
    if (!getBetChipsView()) addBetChipsView(create<TestBet>(BET, tableSide() != PokerTableSide::right));
    static_cast<TestBet&>(*getBetChipsView()).toggleVisible();
}

void TestSeat::toggleSmallWin() {
    if (glow().isSmallWin()) {
        glow().stopWinEffect();
    } else {
        glow().playSmallWinEffect();
    }
}

void TestSeat::showNextHandValue(bool isDelayed) {
    constexpr int BEST = 10;
    // Counts up to 10 and then goes to -1: 9 gives 10, 10 gives -1, and -1 gives 0.
    setCardValue(cardValue() < BEST ? cardValue() + 1 : -1, isDelayed);
}

void TestSeat::receiveGift(std::size_t number, Point from) {
    const auto& gifts = host::GiftListManager::sharedInstance().gifts();
    // Added to the seat's parent, because from and position() are in the parent's coordinates.
    const auto gift = parent()->add(host::WebGiftFlyView::create(), 1);
    gift->setCustomSize({80, 80});
    // The remainder keeps any number within the list: with 5 gifts, number 7 takes the one at
    // index 2.
    gift->refreshData(gifts[number % gifts.size()]);
    gift->setPosition(from);
    // Half the seat's width as shown: 200 at scale 0.7 gives 70. The gift lands on the right edge
    // of seats on the right, and on the left edge of the others.
    const float outwards = size().width * scaleX() / 2;
    gift->giftFlyTo(position() + Point{tableSide() == PokerTableSide::right ? outwards : -outwards, 0});
    setGift(gift);
}

void TestSeatsScene::addAllSeatsButton(int column, const char* title, SeatAction action) {
    addTestButton(column, title, [this, action = std::move(action)] {
        // Goes through seats_ at the press, so seats added after the button are included.
        for (const auto& seat : seats_) action(*seat);
    });
}

}  // namespace slots
