#include "Slots/App/View/Camille/SlotsCamilleStateManager.h"

#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {

const bool registered = SlotsMachineType::add<SlotsCamilleStateManager>(
    {.id = 11,
     .view = "SlotsCamilleGameView",
     .initialSymbols = {0, 1, 8, 1, 9, 2, 3, 3, 5, 6, 7, 11, 8, 4, 5}});

}  // namespace

void SlotsCamilleStateManager::applyFeature(std::optional<int>, const std::vector<int>& strips) {
    featureBonusList = strips;
}

}  // namespace slots
