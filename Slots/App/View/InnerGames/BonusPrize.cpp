#include "Slots/App/View/InnerGames/BonusPrize.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

Chips bonusStake() {
    const Chips told = state().bonusGame().stake;
    return told > 0 ? told : state().getTotalBet();
}

int bonusLines() {
    const int told = state().bonusGame().lines;
    return std::max(1, told > 0 ? told : state().stake.lines());
}

Chips prizeOf(Chips stakes) {
    return stakes * bonusStake();
}

std::string prizeText(Chips chips) {
    constexpr Chips LONGEST = 99'999;
    if (chips <= LONGEST) return GameUtil::formatNumberWithFormat(chips);
    std::string text = GameUtil::getFormatChips(chips);
    const char unit = text.back();
    text.pop_back();
    if (text.find('.') != std::string::npos) text.erase(text.find_last_not_of('0') + 1);
    if (text.back() == '.') text.pop_back();
    return text + unit;
}

}  // namespace slots
