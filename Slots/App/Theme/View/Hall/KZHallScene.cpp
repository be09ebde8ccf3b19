#include "Slots/App/Theme/View/Hall/KZHallScene.h"

#include <algorithm>

#include "Common/Messages.h"
#include "Common/Widget/Shade.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/SlotsThemeApp.h"
#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"
#include "Slots/App/Theme/View/Bars/KZHallBottomBarView.h"
#include "Slots/App/Theme/View/Bars/KZHallTopBarView.h"
#include "Slots/App/Theme/View/Hall/KZHallContentView.h"
#include "Slots/App/Theme/View/Hall/SlotsThemeWorldMapWidget.h"
#include "host/HostEvents.h"
#include "host/platform/ScriptProxy.h"
#include "host/service/HostCommands.h"
#include "host/session/SessionManager.h"
#include "host/view/GameHallNewFreeSpinWidget.h"
#include "host/view/ModalViewManager.h"

namespace slots {
namespace {

bool addWorlds() {
    for (const std::string world :
         {"ChinaWorld", "EgyptWorld", "ForestWorld", "FrozenWorld", "MagicWorld", VIP_WORLD}) {
        Scenes::all().add("KZ" + world + "Scene",
                          [world](const SceneArgs& args) { return create<KZHallScene>(world, args); });
    }
    return true;
}
const bool registered = addWorlds();

constexpr const char* CATALOGUE = "Casion_GameConfigDataFileName.json";
constexpr double SECONDS_TO_RETRY = 3;

}  // namespace

KZHallScene::KZHallScene(const std::string& worldName, SceneArgs args)
    : worldConfig_(*themeGame().getWorldConfigByName(worldName)), args_(std::move(args)) {}

void KZHallScene::init() {
    SlotsSmallHallInScriptScene::init();
    themeGame().setCurrentWorldName(worldConfig_.worldName);
    handleDownloads();
    listenToLogin();
    listen<host::GameBaseSceneNeedLoadUI>(host::events(), [this](const auto&) { loadUI(); });
    listen<host::LanguageChanged>(host::events(), [](const auto&) { edition().openHall({}); });
    listen<host::AdmobAdLoadedMessege>(host::events(), [this](const auto&) {
        admobAdLoaded_ = true;
        checkShowAdmobAdview();
    });
    onBackKey(*this, [this] { onBack(); });
}

void KZHallScene::handleDownloads() {
    setDownloadSuccessHandler([](const std::string& name) {
        post(SlotsHallDownloadSuccess{name});
        themePacks().onSuccess(name);
    });
    setDownloadErrorHandler([](const std::string& name, const std::string& text) {
        post(SlotsHallDownloadError{name, text});
        themePacks().onError(name, text);
    });
    setDownloadProgressHandler([](const std::string& name, int percent) {
        post(SlotsHallDownloadProgress{name, static_cast<double>(percent)});
        themePacks().onProgress(name, percent);
    });
}

void KZHallScene::onExit() {
    responses_.unregisterPlayHandlers();
    SlotsSmallHallInScriptScene::onExit();
}

// ---- what stands on the screen ---------------------------------------------------------------------------

void KZHallScene::loadUI() {
    themeGame().initMachineInfo();
    contentView_ = getTouchGroup()->add(create<KZHallContentView>(worldConfig_));
    getTouchGroup()->add(create<KZHallBottomBarView>([this] { showWorldMapWidget(); }));
    const auto topBar = getTouchGroup()->add(create<KZHallTopBarView>());
    topBar->setPosition(0, screenSize().height - KZHallTopBarView::HEIGHT);
    leadToMachine();
}

// To its door, or to the pictures of its world, which are still to come.
void KZHallScene::leadToMachine() {
    const std::string& wanted = args_.scrollToMachineName;
    if (wanted.empty()) return;  // also the name of what is still being built
    const auto& machines = worldConfig_.UIConfig.NormalConfig;
    const auto found = std::ranges::find(machines, wanted, &SlotsThemeMachine::name);
    if (found != machines.end())
        return contentView_->lookAt(static_cast<std::size_t>(found - machines.begin()));
    const SlotsThemeWorldInfo* world = themeGame().worldOfMachine(wanted);
    if (!world) return;
    themePacks().readWorldResourceConfig();
    themePacks().downloadWorld(world->worldName);
}

void KZHallScene::update(double dt) {
    if (!loadWidget_) return;
    loadWidget_->climb(dt);
    const bool isWorldThere = !Engine::get().director().isAwaiting();
    if (loadWidget_->needRemove() && isWorldThere) removeLoadWidget();
}

// The server may offer a new catalogue.
void KZHallScene::refreshGameState() {
    if (!Engine::get().files().exists(CATALOGUE))
        return (void)after(SECONDS_TO_RETRY, [this] { refreshGameState(); });
    gameData().machineList.clear();
    gameData().readMachineInfo();
    if (contentView_) contentView_->refreshItemState();
}

// ---- services --------------------------------------------------------------------------------------------

void KZHallScene::requestBouns() {
    auto& session = host::SessionManager::sharedManager();
    if (!needRequestBouns_ || !session.getDailyBonusModel()) return;
    needRequestBouns_ = false;
    host::ModalViewManager::sharedInstance().showWidget(
        host::GameHallNewFreeSpinWidget::create(session.getDailyBonusModel()));
    session.releaseDailyBonusModel();
}

void KZHallScene::requestDailyQuestion() {
    if (std::exchange(themeApp().dailyQuestRequested, true)) return;
    host::UserCommand::requestUserDailyQuest();
}

// Once, for players whom an offer wall has sent; whoever has paid is spared it.
void KZHallScene::checkShowAdmobAdview() const {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    const bool hasPaid = player && player->getIsPayed();
    if (!isUILoaded_ || !admobAdLoaded_ || !themeApp().isSentByOfferWall() || hasPaid) return;
    if (std::exchange(themeApp().launchGame, false)) host::ScriptProxy::showAdmobAdview(false);
}

void KZHallScene::showWorldMapWidget() {
    if (worldMapWidget_) return;
    worldMapWidget_ = create<SlotsThemeWorldMapWidget>([this] { closeWorldMapWidget(); });
    host::ModalViewManager::sharedInstance().showWidget(worldMapWidget_);
}

void KZHallScene::closeWorldMapWidget() {
    host::ModalViewManager::sharedInstance().removeWidget(std::exchange(worldMapWidget_, nullptr));
}

void KZHallScene::onBack() {
    if (worldConfig_.isVip())
        themeGame().openFirstWorld();
    else
        SlotsSmallHallInScriptScene::onBack();
}

}  // namespace slots
