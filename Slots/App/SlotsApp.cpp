#include "Slots/App/SlotsApp.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/JoinedMachine.h"
#include "host/platform/ScriptProxy.h"
#include "host/session/SessionManager.h"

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
    if (const auto* player = host::SessionManager::sharedManager().getPlayerInfo()) {
        gameData->playerUnlockLevel = player->getGameLevel();
        gameData->playerUnlockExpFactor = std::clamp(player->getLevelPercent() / 100, 0.0, 1.0);
    }
    if (!openJoinedMachine()) edition->openHall({});
}

}  // namespace slots
