#include "Slots/App/SlotsApp.h"

#include "Common/GameUtil.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/JoinedMachine.h"
#include "host/platform/ScriptProxy.h"

namespace slots {

void SlotsApp::run() {
    if (host::ScriptProxy::getScriptTest()) {
        // The menu lies over the casino hall and leads back to it.
        if (!Engine::get().director().runningScene())
            host::ScriptProxy::replaceScene(host::ScriptProxy::CASINO_HALL);
        GameUtil::pushScene("SlotsTestMainMenu");
        return;
    }
    gameData->init();
    if (!openJoinedMachine()) edition->openHall({});
}

}  // namespace slots
