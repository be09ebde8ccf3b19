#include "Slots/App/View/InnerGames/BonusBet.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

Chips bonusTotalBet() {
    const Chips known = state().bonusGame().totalBet;
    return known > 0 ? known : state().getTotalBet();
}

int bonusLineCount() {
    const int known = state().bonusGame().lines;
    return std::max(1, known > 0 ? known : state().betSelection.lines());
}

}  // namespace slots
