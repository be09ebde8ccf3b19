#include "Slots/App/View/Classic/SlotsClassicStateManager.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/StateAs.h"

namespace slots {
namespace {
const bool registered = SlotsMachineType::add<SlotsClassicStateManager>(
    {.id = 3, .view = "SlotsClassicGameView", .initialSymbols = {11, 5, 5, 1, 11, 6, 2, 3, 4}});
}

void SlotsClassicStateManager::checkFreespinInResult(int newFreeSpins) {
    isChoicePending_ = newFreeSpins > 0;
}

// Restores the earlier choice. `mode` is its number from 1, or 0 without one.
void SlotsClassicStateManager::restoreFeature(int mode, const std::vector<int>&) {
    isChoicePending_ = hasNewFreeSpins() && mode == 0;
    chooseFreeSpins(isChoicePending_ ? 0 : freeSpinCount(), mode);
}

void SlotsClassicStateManager::chooseOffer(int level) {
    isChoicePending_ = false;
    const int choice = level + 1;
    chooseFreeSpins(offer(level).spins, choice);
}

int SlotsClassicStateManager::freeSpinRatio() const {
    return freeSpins_ && freeSpins_->choice > 0 ? offer(freeSpins_->choice - 1).multiplier : 1;
}

FreeSpinChoice SlotsClassicStateManager::offer(int level) const {
    const auto& offers = machineConfig->freeSpinChoices;
    const auto index = static_cast<std::size_t>(level);
    return index < offers.size() ? offers[index] : FreeSpinChoice{};
}

SlotsClassicStateManager& classicState() {
    return stateAs<SlotsClassicStateManager>();
}

}  // namespace slots
