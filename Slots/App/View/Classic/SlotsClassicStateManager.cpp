#include "Slots/App/View/Classic/SlotsClassicStateManager.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {
const bool registered =
    SlotsMachineType::add<SlotsClassicStateManager>({.id = 3, .firstSymbols = {11, 5, 5, 1, 11, 6, 2, 3, 4}});
}

void SlotsClassicStateManager::checkFreespinInResult(int newFreeSpins) {
    isChoiceOpen_ = newFreeSpins > 0;
}

// The server tells by the mode what was chosen before, from 1.
void SlotsClassicStateManager::resumeFeature(int mode, const std::vector<int>&) {
    isChoiceOpen_ = hasNewFreeSpins() && mode == 0;
    if (isChoiceOpen_) chooseFreeSpins(0);
    if (mode > 0) chosenLevel_ = mode - 1;
}

void SlotsClassicStateManager::takeOffer(int level) {
    isChoiceOpen_ = false;
    hasOneRatio_ = freeSpinsPlayed() == 0 || (hasOneRatio_ && level == chosenLevel_);
    chosenLevel_ = level;
    chooseFreeSpins(offer(level).spins);
}

FreeSpinChoice SlotsClassicStateManager::offer(int level) const {
    const auto& offers = machineConfig->freeSpinChoices;
    const auto place = static_cast<std::size_t>(level);
    return place < offers.size() ? offers[place] : FreeSpinChoice{};
}

SlotsClassicStateManager& classicState() {
    return static_cast<SlotsClassicStateManager&>(state());
}

}  // namespace slots
