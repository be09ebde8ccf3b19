#include "Slots/App/Controller/StateManager/SlotsVampireStateManager.h"

#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {
const bool registered =
    SlotsMachineType::add<SlotsVampireStateManager>({.id = 5,
                                                     .room = {.view = "SlotsVampireGameView",
                                                              .startPage = "SlotsVampireFreespinStartWidget",
                                                              .endPage = "SlotsVampireFreespinEndWidget",
                                                              .payTable = {"SlotsVampirePayTableWidget"}}});
}

void SlotsVampireStateManager::saveUserHabit() {
    freeSpinCount = 0;
    SlotsBaseStateManager::saveUserHabit();
}

void SlotsVampireStateManager::restoreUserTable() {
    SlotsBaseStateManager::restoreUserTable();
    freeSpinCount = 0;
    if (isFirstVisit()) spinResult = {12, 1, 4, 9, 3, 0, 6, 11, 10, 2, 5, 7, 0, 0, 8};
}

}  // namespace slots
