#include "Slots/App/View/Tournament/SlotsTournamentTimeOver.h"

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/View/Tournament/SlotsTournamentPage.h"
#include "host/platform/ScriptProxy.h"

namespace slots {

void SlotsTournamentTimeOver::loadUI() {
    showEnd(end_, tournamentMachine(end_.machineId, end_.level));
    showButton("tourneys", [this] { leaveTo(true); });
    showButton("slots", [this] { leaveTo(false); });
    showButton("lobby", [] { host::ScriptProxy::replaceScene(host::ScriptProxy::CASINO_HALL); });
    onBackKey(*this, [this] { leaveTo(true); });
}

}  // namespace slots
