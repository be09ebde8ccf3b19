#include "Slots/App/View/RoseQueen/SlotsRoseQueenStateManager.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {

// The page grows as it fades.
SlotsFreeSpinPage growing(SlotsFreeSpinPage page, double leaveTime) {
    page.countScale = 0.8F;
    page.leaveTime = leaveTime;
    page.leaveScale = 1.8F;
    return page;
}

const bool registered = SlotsMachineType::add<SlotsRoseQueenStateManager>(
    {.id = 13,
     .room = {.view = "SlotsRoseQueenGameView",
              .startPage = growing(SlotsFreeSpinPage::opening("SlotsFarmFreeSpinStartWidgetLocalized"), 0.31),
              .endPage = growing(SlotsFreeSpinPage::closing("SlotsFarmFreeSpinEndWidgetLocalized"), 0.4)}});

}  // namespace

void SlotsRoseQueenStateManager::spinWebCompleted(const SpinResult& result) {
    featureColumnList = result.featureStrips.value_or(std::vector<int>());
    SlotsBaseStateManager::spinWebCompleted(result);
}

void SlotsRoseQueenStateManager::restoreFreeSpinCount(const RoomState& info) {
    SlotsBaseStateManager::restoreFreeSpinCount(info);
    if (!tournament) featureColumnList = info.featureStrips;
}

std::vector<int> SlotsRoseQueenStateManager::getDefaultSpinResult() const {
    return {9, 1, 1, 6, 5, 4, 2, 5, 3};
}

SlotsRoseQueenStateManager& roseQueenState() {
    return static_cast<SlotsRoseQueenStateManager&>(state());
}

}  // namespace slots
