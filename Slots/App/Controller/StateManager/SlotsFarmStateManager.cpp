/*
 * Adds bonus and jackpot data to the common state: spin results update the bonus line, bonus type
 * and jackpot percentage, and entering the room restores the jackpot's type and percentage.
 */
#include "Slots/App/Controller/StateManager/SlotsFarmStateManager.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"

namespace slots {
namespace {
const bool registered = StateManagers::all().add<SlotsFarmStateManager>("SlotsFarmStateManager");
}

void SlotsFarmStateManager::spinWebCompleted(const SpinResult& result) {
    bonusLine = result.bonusLine;
    bonusType = result.bonusType;
    // A result without a percentage keeps the last one. Values above 100 are cut, so 130 becomes
    // 100.
    if (result.userJackpotPercent) userJackpotPercent = std::min(*result.userJackpotPercent, 100.0);
    SlotsBaseStateManager::spinWebCompleted(result);
}

void SlotsFarmStateManager::restoreFreeSpinCount(const RoomState& info) {
    SlotsBaseStateManager::restoreFreeSpinCount(info);
    // In tournaments the room's jackpot data is not taken over.
    if (gameData().isTournament) return;
    userJackpotType = info.jackpotType;
    userJackpotPercent = std::min(info.jackpotPercent, 100.0);
}

std::vector<int> SlotsFarmStateManager::getDefaultSpinResult() const {
    return {7, 3, 6, 1, 9, 1, 10, 5, 11, 3, 1, 8, 2, 7, 4};
}

}  // namespace slots
