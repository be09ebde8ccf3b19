/*
 * Registers the machine type with its strips and first symbols, and keeps the state of the
 * player's crop. Entering a room sets the kind of crop and its percentage, and later spins update
 * the percentage alone. Both paths cap it at 100.
 */
#include "Slots/App/View/Farm/SlotsFarmStateManager.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {
const bool registered = SlotsMachineType::add<SlotsFarmStateManager>(
    {.id = 1,
     .view = "SlotsEasyBonusGameView",
     .stripsForShow = {{0, 4, 7, 2, 5, 8, 1, 3, 6, 0, 7, 4, 10, 2, 8, 5, 1, 6, 3, 7},
                       {3, 8, 0, 6, 10, 4, 2, 7, 5, 11, 1, 8, 3, 9, 6, 0, 4, 7, 2, 5},
                       {5, 1, 7, 4, 11, 6, 2, 8, 3, 10, 7, 5, 1, 9, 4, 6, 8, 2, 3, 7},
                       {2, 6, 8, 0, 10, 5, 3, 7, 1, 11, 4, 6, 8, 9, 2, 0, 5, 7, 3, 1},
                       {7, 3, 5, 0, 8, 2, 6, 4, 1, 7, 9, 5, 3, 8, 0, 6, 2, 4, 7, 1}},
     .initialSymbols = {7, 3, 6, 1, 9, 1, 10, 5, 11, 3, 1, 8, 2, 7, 4}});
}

void SlotsFarmStateManager::spinWebCompleted(const SpinResult& result) {
    // A result without a percentage leaves the last value in place. A value of 104.2 is stored as
    // 100.
    if (result.userJackpotPercent) userJackpotPercent = std::min(*result.userJackpotPercent, 100.0);
    SlotsBaseStateManager::spinWebCompleted(result);
}

void SlotsFarmStateManager::restoreFreeSpinCount(const RoomState& info) {
    SlotsBaseStateManager::restoreFreeSpinCount(info);
    // In a tournament the crop's values are left untouched.
    if (tournament) return;
    userJackpotType = info.jackpotType;
    userJackpotPercent = std::min(info.jackpotPercent, 100.0);
}

}  // namespace slots
