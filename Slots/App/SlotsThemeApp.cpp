#include "Slots/App/SlotsThemeApp.h"

#include "Common/GameLog.h"
#include "Common/GameUtil.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Theme/Controller/ThemeGame.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/SoundManager.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/LoginManager.h"

namespace slots {

void SlotsThemeApp::run() {
    const auto* makeGame = ThemeGames::all().find("SlotsThemeGameManager");
    if (!makeGame) {
        printGameErrorLog("this build has no worlds: the lobby opens instead");
        gameData->init();
        GameUtil::replaceScene("SlotsSmallHallScene");
        return;
    }
    isTheme = true;
    createForLaunch = !host::GameServiceClientManager::sharedInstance().getCurrentServiceClient();
    installReferrer = getInstallReferrer();
    gameData->init();

    auto& sound = host::SoundManager::sharedInstance();
    if (!sound.isBackgroundMusicPlaying())
        sound.playMusicBackground("SlotsTheme/Music/slotThemeMusic.mp3", true);

    themeGame = (*makeGame)();
    themeGame->openWorld(1);
    if (installReferrer == InstallReferrer::Tapjoy) host::ScriptProxy::initAdmobADview(false);
}

SlotsThemeApp::InstallReferrer SlotsThemeApp::getInstallReferrer() const {
    const bool isTapjoy = host::LoginManager::getInstallReferrer() == 1;
    return isTapjoy ? InstallReferrer::Tapjoy : InstallReferrer::Normal;
}

}  // namespace slots
