#include "Slots/App/Controller/StateManager/SlotsPrinceStateManager.h"

namespace slots {
namespace {
const bool registered = StateManagers::all().add<SlotsPrinceStateManager>("SlotsPrinceStateManager");
}

void SlotsPrinceStateManager::spinWebCompleted(const SpinResult& result) {
    featureStrips = result.featureStrips.value_or(std::vector<int>());
    SlotsBaseStateManager::spinWebCompleted(result);
}

std::vector<int> SlotsPrinceStateManager::getDefaultSpinResult() const {
    return {12, 1, 4, 9, 3, 0, 6, 11, 10, 2, 5, 7, 0, 0, 8};
}

}  // namespace slots
