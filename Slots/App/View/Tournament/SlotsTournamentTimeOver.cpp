#include "Slots/App/View/Tournament/SlotsTournamentTimeOver.h"

#include "Common/Widget/Shade.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/View/Tournament/SlotsRaceNews.h"
#include "host/platform/ScriptProxy.h"

namespace slots {

void SlotsTournamentTimeOver::loadUI() {
    playSound("SlotsAudio_tournament_end");
    app().raceNews->setSeen(end_.roomName);
    showEnd(end_, machineOf(end_));
    showButton("tourneys", [this] { leaveTo(true); });
    showButton("slots", [this] { leaveTo(false); });
    showButton("lobby", [this] {
        remove();
        host::ScriptProxy::replaceScene(host::ScriptProxy::CASINO_HALL);
    });
    onBackKey(*this, [this] { leaveTo(true); });
}

}  // namespace slots
