#include "Slots/App/Test/TestSeat.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"
#include "Common/Widget/Table/ChipView.h"
#include "Common/Widget/Table/PokerCardInfoView.h"

namespace slots {

void TestBet::init() {
    constexpr Size PLACE{248, 70};  // keeps the words clear of the cards on the table
    setCascadeOpacity(true);
    setSize(PLACE);
    const auto stack = add(create<ChipView>());
    stack->setChip(chips_);
    const auto text =
        add(create<Label>("CHECK\n" + GameUtil::getFormatChips(chips_), GLOBAL_FONT_NAME_IOS(), 18.F));
    text->setAlign(Align::Center);
    text->setPosition(isLeft_ ? -54 : 54, 0);  // outwards, clear of all cards
    setVisible(false);
}

void TestBet::turnVisible() {
    constexpr double SECONDS = 0.5;
    stopActions();
    if (visible()) {
        run(act::sequence({act::fadeOut(SECONDS), act::hide()}));
        return;
    }
    setVisible(true);
    setOpacity(0);
    run(act::fadeIn(SECONDS));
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
    const bool isLeft = position().x <= screenSize().width / 2;
    if (!bet_) addBetChipsView(bet_ = create<TestBet>(BET, isLeft));
    bet_->turnVisible();
}

}  // namespace slots
