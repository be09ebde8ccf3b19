/*
 * Registers machine type 8 with its pages and effect, and keeps the feature data that the server
 * sends with a spin result or when the player enters the room.
 */
#include "Slots/App/Controller/StateManager/SlotsPandaStateManager.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {
const bool registered = SlotsMachineType::add<SlotsPandaStateManager>(
    {.id = 8,
     .room = {.view = "SlotsPandaGameView",
              .startPage = SlotsFreeSpinPage::opening("SlotsPandaFreeSpinStartWidgetLocalized"),
              .endPage = SlotsFreeSpinPage::closing("SlotsPandaFreeSpinEndWidgetLocalized"),
              .effect = "SlotsPandaFeatureEffect",
              .loading = "SlotsPandaLoadingWidget",
              .payTable = {"SlotsPandaPayTableWidget"}}});
}

void SlotsPandaStateManager::spinWebCompleted(const SpinResult& result) {
    // A result without feature data empties the list, so nothing of the previous spin remains.
    featureStrips = result.featureStrips.value_or(std::vector<int>());
    SlotsBaseStateManager::spinWebCompleted(result);
}

void SlotsPandaStateManager::restoreFreeSpinCount(const RoomState& info) {
    SlotsBaseStateManager::restoreFreeSpinCount(info);
    // Runs after the base class has restored the free spins. In tournaments the list stays as it
    // was.
    if (!gameData().isTournament) featureElementIdList = info.featureStrips;
}

std::vector<int> SlotsPandaStateManager::getDefaultSpinResult() const {
    // Fifteen symbols, row by row; the count must equal the machine's number of cells.
    return {2, 0, 11, 15, 2, 4, 3, 1, 19, 1, 14, 3, 17, 0, 16};
}

}  // namespace slots
