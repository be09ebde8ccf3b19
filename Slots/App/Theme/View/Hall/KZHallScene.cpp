/*
 * Registers a hall scene for each themed world and runs it. init() makes its world the current one
 * and sets up the listeners; the street and the bars follow in loadUI() when the host asks for
 * them. The scene also passes on download results, reloads the catalogue until that works, and
 * opens the daily bonus, the world map and ads when their conditions hold.
 */
#include "Slots/App/Theme/View/Hall/KZHallScene.h"

#include <algorithm>

#include "Common/Messages.h"
#include "Common/Widget/PopupHelpers.h"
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

// Runs during static initialisation, so the scenes can be found by name without a further call.
// The factories keep references to the layouts, which therefore have to outlive them. all_of()
// stops at the first layout that can't be added.
const bool registered = std::ranges::all_of(worldLayouts(), [](const WorldLayout& layout) {
    return Scenes::all().add(layout.sceneName(),
                             [&layout](const SceneArgs&) { return create<KZHallScene>(layout.world); });
});

}  // namespace

// worldName has to belong to a configured world, as the result of the lookup is dereferenced at
// once.
KZHallScene::KZHallScene(const std::string& worldName)
    : worldConfig_(*themeGame().getWorldConfigByName(worldName)) {}

void KZHallScene::init() {
    SlotsSmallHallInScriptScene::init();
    // Has to happen before loadUI(), since the bars read the current world to choose their VIP
    // elements.
    themeGame().setCurrentWorldName(worldConfig_.worldName);
    handleDownloads();
    listenToLogin();
    listen<host::GameBaseSceneNeedLoadUI>(host::events(), [this](const auto&) { loadUI(); });
    listen<host::LanguageChanged>(host::events(), [](const auto&) { edition().openHall({}); });
    listen<host::AdmobAdLoadedMessage>(host::events(), [this](const auto&) {
        // Stays set, so a later check can still show the ad if the other conditions don't hold
        // yet.
        admobAdLoaded_ = true;
        checkShowAdmobAdview();
    });
    onBackKey(*this, [this] { onBack(); });
}

// Each download event goes two ways: as a message to whoever listens, and directly to
// themePacks().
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

// ---- elements of the screen ------------------------------------------------------------------------------

void KZHallScene::loadUI() {
    themeGame().initMachineInfo();
    contentView_ = getTouchGroup()->add(create<KZHallContentView>(worldConfig_));
    contentView_->receiveJackpotListMessage();  // the last known jackpots, until the server sends new ones
    // The bars are added after the street, so that they lie over it.
    getTouchGroup()->add(create<KZHallBottomBarView>([this] { showWorldMapWidget(); }));
    const auto topBar = getTouchGroup()->add(create<KZHallTopBarView>());
    topBar->setPosition(0, screenSize().height - KZHallTopBarView::HEIGHT);
}

void KZHallScene::update(double) {
    const bool isWorldLoaded = !Engine::get().director().isLoadingPages();
    // The widget goes only when it is ready for removal and no pages are loading, so the player
    // doesn't see a half-loaded hall.
    if (loadWidget_ && loadWidget_->needRemove() && isWorldLoaded) removeLoadWidget();
}

// Reloads the catalogue file after a short delay.
void KZHallScene::refreshGameStateSoon() {
    constexpr double SECONDS = 3;
    // Only one reload is pending at a time, and a new call restarts the wait: calls at 0 and 2
    // seconds lead to one reload at 5 seconds.
    refreshTimer_.stop();
    refreshTimer_ = after(SECONDS, [this] { refreshGameState(); });
}

void KZHallScene::refreshGameState() {
    // A failed reload is tried again after the same delay, as often as needed. The entrances may
    // not exist yet when it succeeds, since loadUI() creates them later than init().
    if (!gameData().reloadCatalogue()) return refreshGameStateSoon();
    if (contentView_) contentView_->refreshItemState();
}

// ---- services --------------------------------------------------------------------------------------------

void KZHallScene::requestBonus() {
    auto& session = host::SessionManager::sharedManager();
    if (!session.getDailyBonusModel()) return;
    host::ModalViewManager::sharedInstance().showWidget(
        host::GameHallNewFreeSpinWidget::create(session.getDailyBonusModel()));
    // Released only after the widget has been created from it, so that the same bonus isn't
    // offered again.
    session.releaseDailyBonusModel();
}

void KZHallScene::requestDailyQuestion() {
    // exchange() sets the flag and returns its old value, so only the first call sends the
    // request. The flag belongs to the app, so it still holds when another hall is opened.
    if (std::exchange(themeApp().dailyQuestRequested, true)) return;
    host::UserCommand::requestUserDailyQuest();
}

// Shows the ad once to players who come from an offer wall, but not to players who have paid.
void KZHallScene::checkShowAdmobAdview() const {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    const bool hasPaid = player && player->getIsPaid();
    if (loadWidget_ || !admobAdLoaded_ || !themeApp().isSentByOfferWall() || hasPaid) return;
    // Clears launchGame only when the conditions above hold. An earlier check that fails thus
    // doesn't use up the one chance to show the ad. Without player data, the player counts as not
    // having paid.
    if (std::exchange(themeApp().launchGame, false)) host::ScriptProxy::showAdmobAdview(false);
}

void KZHallScene::showWorldMapWidget() {
    // The member is set while the map is open, so a second tap doesn't open another one.
    if (worldMapWidget_) return;
    worldMapWidget_ = create<SlotsThemeWorldMapWidget>([this] { closeWorldMapWidget(); });
    host::ModalViewManager::sharedInstance().showWidget(worldMapWidget_);
}

void KZHallScene::closeWorldMapWidget() {
    // Clears the member so that the map can be opened again, while the returned reference keeps
    // the widget alive during its removal.
    host::ModalViewManager::sharedInstance().removeWidget(std::exchange(worldMapWidget_, nullptr));
}

void KZHallScene::onBack() {
    // From the VIP hall, the back key leads to the first world; the other halls leave it to the
    // base class.
    if (worldConfig_.isVip())
        themeGame().openFirstWorld();
    else
        SlotsSmallHallInScriptScene::onBack();
}

}  // namespace slots
