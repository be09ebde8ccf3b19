#include "Slots/App/View/Vampire/SlotsVampireStateManager.h"

#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {
const bool registered = SlotsMachineType::add<SlotsVampireStateManager>(
    {.id = 5,
     .room = {.view = "SlotsVampireGameView",
              .startPage = SlotsFreeSpinPage::opening("SlotsVampireFreespinStartWidget"),
              .endPage = SlotsFreeSpinPage::closing("SlotsVampireFreespinEndWidget")}});
}

std::vector<int> SlotsVampireStateManager::getDefaultSpinResult() const {
    return {12, 1, 4, 9, 3, 0, 6, 11, 10, 2, 5, 7, 0, 0, 8};
}

}  // namespace slots
