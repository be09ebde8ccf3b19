#include "Slots/App/View/InnerGames/BonusBet.h"

#include <algorithm>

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

}  // namespace slots
