#include "Slots/App/View/Sticky/Aladdin/SlotsAladdinJackpotTip.h"

#include "Common/GameUtil.h"
#include "Common/GlobalConfig.h"

namespace slots {
namespace {

struct Rows {
    const char* reached;  // nothing: there is no such row
    const char* next;
};
// By the number of levels that can be won.
constexpr Rows ROWS[] = {{nullptr, "Slots_jackpot_three_level0_no.png"},
                         {"Slots_jackpot_three_tip1_yes.png", "Slots_jackpot_three_tip1_no.png"},
                         {"Slots_jackpot_three_tip2_yes.png", "Slots_jackpot_three_tip2_no.png"},
                         {"Slots_jackpot_three_level3_yes.png", nullptr}};

constexpr float UPPER = 48, LOWER = 22;  // heights of two rows; a single one stands in the middle
constexpr float MARK = 24, WORDS = 46, NUMBER = 172, EDGE = 12;

}  // namespace

void SlotsAladdinJackpotTip::init() {
    Sprite::init();
    setPicture(count_ == 0 ? "Slots_jackpot_three_bg_no.png" : "Slots_jackpot_three_bg_yes.png");
    setAnchor(0.5F, 0);
    setCascadeOpacity(true);
    const auto& [reached, next] = ROWS[count_];
    const float middle = size().height / 2;
    if (reached) addRow(true, reached, next ? UPPER : middle);
    if (next) addRow(false, next, reached ? LOWER : middle);
    run(act::sequence({act::delay(2), act::fadeOut(1)}));
}

void SlotsAladdinJackpotTip::addRow(bool isReached, const char* words, float y) {
    add(create<Sprite>(isReached ? "Slots_jackpot_three_yes.png" : "Slots_jackpot_three_no.png"))
        ->setPosition(MARK, y);
    const auto text = add(create<Sprite>(words));
    text->setAnchor(0, 0.5F);
    text->setPosition(WORDS, y);
    if (isReached || !nextMinBet_) return;
    const auto minimum =
        add(create<Label>(GameUtil::formatNumberWithFormat(*nextMinBet_), GLOBAL_FONT_NAME_IOS(), 22.0F));
    minimum->setAnchor(0, 0.5F);
    minimum->setPosition(NUMBER, y);
    minimum->setMaxWidth(size().width - NUMBER - EDGE);
}

}  // namespace slots
