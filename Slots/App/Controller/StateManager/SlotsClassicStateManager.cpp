#include "Slots/App/Controller/StateManager/SlotsClassicStateManager.h"

namespace slots {
namespace {
const bool registered = StateManagers::all().add<SlotsClassicStateManager>("SlotsClassicStateManager");
}

std::vector<int> SlotsClassicStateManager::getDefaultSpinResult() const {
    return {11, 5, 5, 1, 11, 6, 2, 3, 4};
}

}  // namespace slots
