/*
 * Registers machine type 13 with its free-spin pages, and keeps the list of feature columns up to
 * date from spin results and from the room's state on entry.
 */
#include "Slots/App/Controller/StateManager/SlotsRoseQueenStateManager.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {
const bool registered = SlotsMachineType::add<SlotsRoseQueenStateManager>(
    {.id = 13,
     .room = {.view = "SlotsRoseQueenGameView",
              .startPage = SlotsFreeSpinPage::opening("SlotsRoseQueenFreeSpinEnterView"),
              .endPage = SlotsFreeSpinPage::closing("SlotsRoseQueenFreeSpinEndView")}});
}

void SlotsRoseQueenStateManager::spinWebCompleted(const SpinResult& result) {
    // A result without the list clears the columns of the spin before.
    featureColumnList = result.featureStrips.value_or(std::vector<int>());
    SlotsBaseStateManager::spinWebCompleted(result);
}

void SlotsRoseQueenStateManager::restoreFreeSpinCount(const RoomState& info) {
    SlotsBaseStateManager::restoreFreeSpinCount(info);
    // Outside tournaments this brings back the columns of a feature that was running when the
    // player left.
    if (!gameData().isTournament) featureColumnList = info.featureStrips;
}

std::vector<int> SlotsRoseQueenStateManager::getDefaultSpinResult() const {
    return {9, 1, 1, 6, 5, 4, 2, 5, 3};
}

}  // namespace slots
