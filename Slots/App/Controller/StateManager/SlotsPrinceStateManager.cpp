/*
 * Registers machine type 9 with its pages and effect, and takes the wild columns from each spin
 * result before the common handling runs.
 */
#include "Slots/App/Controller/StateManager/SlotsPrinceStateManager.h"

#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {
const bool registered = SlotsMachineType::add<SlotsPrinceStateManager>(
    {.id = 9,
     .room = {.view = "SlotsPrinceGameView",
              .startPage = SlotsFreeSpinPage::opening("SlotsPrinceFreeSpinStartWidgetLocalized"),
              .endPage = SlotsFreeSpinPage::closing("SlotsPrinceFreeSpinEndWidgetLocalized"),
              .effect = "SlotsPrinceFeatureEffect",
              .payTable = {"SlotsPrincePayTableWidget"}}});
}

void SlotsPrinceStateManager::spinWebCompleted(const SpinResult& result) {
    // Without feature data the list becomes empty, so no column stays wild from the spin before.
    // The values 1 and 3 mean the second and fourth columns.
    featureStrips = result.featureStrips.value_or(std::vector<int>());
    SlotsBaseStateManager::spinWebCompleted(result);
}

std::vector<int> SlotsPrinceStateManager::getDefaultSpinResult() const {
    return {12, 1, 4, 9, 3, 0, 6, 11, 10, 2, 5, 7, 0, 0, 8};
}

}  // namespace slots
