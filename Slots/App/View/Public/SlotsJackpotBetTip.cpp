#include "Slots/App/View/Public/SlotsJackpotBetTip.h"

#include "Common/GlobalConfig.h"

namespace slots {
namespace {

struct NumberPlace {
    float scale;
    Point position;
};

// Where the words leave room for the number.
NumberPlace numberPlace() {
    switch (language()) {
        case LANGUAGETYPE::ITALIAN:
            return {0.7F, {160, 23}};
        case LANGUAGETYPE::SPANISH:
            return {0.9F, {150, 20}};
        case LANGUAGETYPE::FRENCH:
            return {1, {150, 19}};
        default:
            return {1, {120, 20}};
    }
}

}  // namespace

void SlotsJackpotBetTip::init() {
    Sprite::init();
    setAnchor(0.5F, 1);
    setCascadeOpacity(true);
    words_ = add(create<Sprite>());
    minBet_ = add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 24.0F));
    minBet_->setAnchor(0, 0.5F);
    minBet_->setScale(numberPlace().scale);
    minBet_->setPosition(numberPlace().position);
}

void SlotsJackpotBetTip::show(bool canWin, const std::string& minBet) {
    setPicture(canWin ? "Slots/jackpot/Slots_machine_jackpot_yes.png"
                      : "Slots/jackpot/Slots_machine_jackpot_no.png");
    words_->setPicture(canWin ? "Slots_jackpot_three_tip3.png" : "Slots_jackpot_three_tip0.png");
    words_->setPosition(size().center() + Point{0, -15});
    minBet_->setText(minBet);
    minBet_->setVisible(!canWin);
    stopActions();
    setOpacity(255);
    run(act::sequence({act::delay(2), act::fadeOut(1)}));
}

}  // namespace slots
