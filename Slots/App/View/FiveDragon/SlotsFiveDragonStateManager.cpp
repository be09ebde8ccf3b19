#include "Slots/App/View/FiveDragon/SlotsFiveDragonStateManager.h"

#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {

const bool registered = SlotsMachineType::add<SlotsFiveDragonStateManager>(
    {.id = 10,
     .view = "SlotsFiveDragonGameView",
     .initialSymbols = {0, 1, 1, 14, 9, 7, 11, 3, 6, 5, 4, 2, 5, 0, 15}});

}  // namespace

void SlotsFiveDragonStateManager::applyFeature(std::optional<int>, const std::vector<int>& strips) {
    featureRatio = strips.size() == 1 ? strips.front() : 0;
}

std::optional<int> SlotsFiveDragonStateManager::getFreeGamesCount(int mode) const {
    const auto& choices = machineConfig->freeSpinChoices;
    if (mode < 1 || mode > static_cast<int>(choices.size())) return std::nullopt;
    return nth(choices, mode).spins;
}

// Restores the choice. Free spins without a choice have no known number yet; the server sends a count of 1 so
// that the start page opens.
void SlotsFiveDragonStateManager::restoreFeature(int mode, const std::vector<int>&) {
    chooseFreeSpins(mode > 0 ? freeSpinCount() : 0, mode);
}

}  // namespace slots
