#include "Slots/App/View/RoseQueen/SlotsRoseQueenStateManager.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {

const bool registered = SlotsMachineType::add<SlotsRoseQueenStateManager>(
    {.id = 13, .firstSymbols = {1, 0, 9, 5, 4, 9, 2, 3, 9}});

}  // namespace

void SlotsRoseQueenStateManager::spinWebCompleted(const SpinResult& result) {
    featureColumnList = result.featureStrips.value_or(std::vector<int>());
    SlotsBaseStateManager::spinWebCompleted(result);
}

void SlotsRoseQueenStateManager::restoreFreeSpinCount(const RoomState& info) {
    SlotsBaseStateManager::restoreFreeSpinCount(info);
    if (!tournament) featureColumnList = info.featureStrips;
}

SlotsRoseQueenStateManager& roseQueenState() {
    return static_cast<SlotsRoseQueenStateManager&>(state());
}

}  // namespace slots
