#include "Slots/App/View/Tournament/SlotsTournamentCompletedRemind.h"

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/View/Tournament/SlotsTournamentPage.h"

namespace slots {

void SlotsTournamentCompletedRemind::loadUI() {
    showEnd(end_, machine());
    addCloseButton(*background, "close", 15, [this] { remove(); })->setZ(10);
}

SlotsMachineInfo SlotsTournamentCompletedRemind::machine() const {
    if (const auto known = tournamentMachine(end_.machineId, end_.level)) return *known;
    SlotsMachineInfo gone;
    gone.machineId = end_.machineId;
    gone.machineName = gone.machineShowName = machineName_;
    gone.iconPath = picturePath_;
    return gone;
}

}  // namespace slots
