#include "Slots/App/SlotsThemeApp.h"

#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/FirstScene.h"
#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "host/HostContext.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/SoundManager.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/LoginManager.h"

namespace slots {

SlotsThemeApp& themeApp() {
    return dynamic_cast<SlotsThemeApp&>(app());
}

void SlotsThemeApp::run() {
    createForLaunch = !host::GameServiceClientManager::sharedInstance().getCurrentServiceClient();
    installReferrer = getInstallReferrer();
    gameData->init();
    edition = std::make_unique<SlotsThemeGameManager>(host::HostContext::get().options().edition);
    if (openDeveloperMenu()) return;

    host::SoundManager::sharedInstance().playHallMusic(edition->hallMusic());
    if (!handleDirectFlow()) edition->openHall({});
    if (isSentByOfferWall()) host::ScriptProxy::initAdmobADview(false);
}

SlotsThemeApp::InstallReferrer SlotsThemeApp::getInstallReferrer() const {
    const bool isTapjoy = host::LoginManager::getInstallReferrer() == 1;
    return isTapjoy ? InstallReferrer::Tapjoy : InstallReferrer::Normal;
}

}  // namespace slots
