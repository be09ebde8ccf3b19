#include "Slots/App/View/InnerGames/BonusPrize.h"

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

Chips prizeOf(Chips stakes) {
    return stakes * state().getTotalBet();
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
