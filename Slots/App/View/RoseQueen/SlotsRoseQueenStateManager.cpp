#include "Slots/App/View/RoseQueen/SlotsRoseQueenStateManager.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/StateAs.h"

namespace slots {
namespace {

const bool registered =
    SlotsMachineType::add<SlotsRoseQueenStateManager>({.id = 13,
                                                       .view = "SlotsRoseQueenGameView",
                                                       .initialSymbols = {9, 1, 1, 6, 5, 4, 2, 5, 3},
                                                       .showsInitialSymbolsOnce = true});

}  // namespace

void SlotsRoseQueenStateManager::applyFeature(std::optional<int>, const std::vector<int>& strips) {
    featureColumnList = strips;
}

bool SlotsRoseQueenStateManager::isAllWild() const {
    const auto wilds = std::ranges::count(spinResult, machineConfig->wildElementId);
    return static_cast<std::size_t>(wilds) == cellCount();
}

bool SlotsRoseQueenStateManager::isInFreeSpinUi() const {
    using Stage = FreeSpins::Stage;
    return freeSpins_ && (freeSpins_->stage == Stage::Opened || freeSpins_->stage == Stage::Running);
}

SlotsRoseQueenStateManager& roseQueenState() {
    return stateAs<SlotsRoseQueenStateManager>();
}

}  // namespace slots
