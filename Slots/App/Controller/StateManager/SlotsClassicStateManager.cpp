#include "Slots/App/Controller/StateManager/SlotsClassicStateManager.h"

#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {
const bool registered =
    SlotsMachineType::add<SlotsClassicStateManager>({.id = 3, .room = {.view = "SlotsClassicGameView"}});
}

std::vector<int> SlotsClassicStateManager::getDefaultSpinResult() const {
    return {11, 5, 5, 1, 11, 6, 2, 3, 4};
}

}  // namespace slots
