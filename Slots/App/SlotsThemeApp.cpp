#include "Slots/App/SlotsThemeApp.h"

#include "Common/GameLog.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Edition.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/SoundManager.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/LoginManager.h"

namespace slots {

void SlotsThemeApp::run() {
    const auto* makeWorlds = Editions::all().find("SlotsThemeGameManager");
    if (!makeWorlds) {
        printGameErrorLog("this build has no worlds: the lobby opens instead");
        gameData->init();
        edition->openHall({});
        return;
    }
    createForLaunch = !host::GameServiceClientManager::sharedInstance().getCurrentServiceClient();
    installReferrer = getInstallReferrer();
    gameData->init();

    auto& sound = host::SoundManager::sharedInstance();
    if (!sound.isBackgroundMusicPlaying())
        sound.playMusicBackground("SlotsTheme/Music/slotThemeMusic.mp3", true);

    edition = (*makeWorlds)();
    edition->openHall({});
    if (installReferrer == InstallReferrer::Tapjoy) host::ScriptProxy::initAdmobADview(false);
}

SlotsThemeApp::InstallReferrer SlotsThemeApp::getInstallReferrer() const {
    const bool isTapjoy = host::LoginManager::getInstallReferrer() == 1;
    return isTapjoy ? InstallReferrer::Tapjoy : InstallReferrer::Normal;
}

}  // namespace slots
