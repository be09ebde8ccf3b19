#include "Slots/App/View/Public/SlotsJackpotBetTip.h"

#include "Common/GlobalConfig.h"

namespace slots {
namespace {

struct NumberLayout {
    float scale;
    Point position;
};

// Returns the place that the localized text leaves for the number.
NumberLayout numberLayout() {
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
    Node::init();
    setAnchor(0.5F, isUpsideDown_ ? 0 : 1);
    setCascadeOpacity(true);
    frame_ = add(create<Sprite>());
    frame_->setRotation(isUpsideDown_ ? 180 : 0);
    caption_ = add(create<Sprite>());
    minBet_ = add(create<Label>("", GLOBAL_FONT_NAME_IOS(), 24.0F));
    minBet_->setAnchor(0, 0.5F);
    minBet_->setScale(numberLayout().scale);
}

void SlotsJackpotBetTip::show(bool canWin, const std::string& minBet, double seconds) {
    frame_->setPicture(canWin ? "Slots/jackpot/Slots_machine_jackpot_yes.png"
                              : "Slots/jackpot/Slots_machine_jackpot_no.png");
    setSize(frame_->size());
    frame_->setPosition(size().center());
    const Point raised{0, isUpsideDown_ ? 8.0F : 0};  // the middle of an upside-down frame is higher
    caption_->setPicture(canWin ? "Slots_jackpot_three_tip3.png" : "Slots_jackpot_three_tip0.png");
    caption_->setPosition(size().center() + Point{0, -15} + raised);
    minBet_->setText(minBet);
    minBet_->setPosition(numberLayout().position + raised);
    minBet_->setVisible(!canWin);
    stopActions();
    setOpacity(255);
    run(act::sequence({act::delay(seconds), act::fadeOut(1)}));
}

}  // namespace slots
