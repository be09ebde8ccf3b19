#include "Slots/App/View/Sticky/Aladdin/SlotsAladdinJackpotTip.h"

#include <algorithm>

#include "Common/GlobalConfig.h"

namespace slots {
namespace {

struct Rows {
    const char* reached;  // row about jackpots that the bet can win; null if there are none
    const char* next;     // row about the next jackpot; null if the bet can win all
};
// Indexed by the number of levels that can be won.
constexpr Rows ROWS[] = {{nullptr, "Slots_jackpot_three_level0_no.png"},
                         {"Slots_jackpot_three_tip1_yes.png", "Slots_jackpot_three_tip1_no.png"},
                         {"Slots_jackpot_three_tip2_yes.png", "Slots_jackpot_three_tip2_no.png"},
                         {"Slots_jackpot_three_level3_yes.png", nullptr}};

constexpr float UPPER_ROW_Y = 48, LOWER_ROW_Y = 22;  // positions of two rows; a single row is centred
constexpr float MARK_X = 20, TEXT_X = 38, NUMBER_X = 134;
constexpr float MAX_NUMBER_WIDTH = 70;  // keeps the number within the plate

bool isLanguage(LANGUAGETYPE spoken) {
    return language() == spoken;
}

// Creates the label with the minimum bet of the next jackpot. `count` is the number of jackpots that the
// current bet can win: with 0, the label looks like the text around it, otherwise it is highlighted.
Ref<Node> createMinimum(int count, Chips minimum) {
    const std::string text = std::to_string(minimum);
    if (count == 0) {
        const auto label = create<Label>(text, GLOBAL_FONT_NAME_IOS(), 24.0F);
        if (isLanguage(LANGUAGETYPE::SPANISH) || isLanguage(LANGUAGETYPE::ITALIAN)) {
            label->setScale(0.7F);
        } else {
            label->setMaxWidth(MAX_NUMBER_WIDTH);
        }
        return label;
    }
    const auto label = create<BitmapLabel>("font/font_number_slots_jackpot_bet.fnt", text);
    const float usual = isLanguage(LANGUAGETYPE::ITALIAN)   ? 0.85F
                        : isLanguage(LANGUAGETYPE::SPANISH) ? 0.9F
                                                            : 1;
    label->setScale(std::min(usual, MAX_NUMBER_WIDTH / label->size().width));
    return label;
}

}  // namespace

void SlotsAladdinJackpotTip::init() {
    Sprite::init();
    setPicture(count_ == 0 ? "Slots_jackpot_three_bg_no.png" : "Slots_jackpot_three_bg_yes.png");
    setAnchor(0.5F, 1);
    setCascadeOpacity(true);
    const auto& [reached, next] = ROWS[count_];
    const float middle = size().height / 2;
    if (reached) addRow(true, reached, next ? UPPER_ROW_Y : middle);
    if (next) addRow(false, next, reached ? LOWER_ROW_Y : middle);
    run(act::sequence({act::delay(2), act::fadeOut(1)}));
}

void SlotsAladdinJackpotTip::addRow(bool isReached, const char* words, float y) {
    add(create<Sprite>(isReached ? "Slots_jackpot_three_yes.png" : "Slots_jackpot_three_no.png"))
        ->setPosition(MARK_X, y);
    const auto text = add(create<Sprite>(words));
    text->setAnchor(0, 0.5F);
    text->setPosition(TEXT_X, y);
    if (isReached || !nextMinBet_) return;
    const auto minimum = add(createMinimum(count_, *nextMinBet_));
    minimum->setAnchor(0, 0.5F);
    minimum->setPosition(NUMBER_X, y);
}

}  // namespace slots
