#include "Common/GlobalConfig.h"
#include "Common/Messages.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/SlotsThemeApp.h"
#include "Slots/App/Theme/Model/SlotsThemeWorldConfig.h"
#include "Slots/App/Theme/View/Hall/KZHallContentView.h"
#include "Slots/App/Theme/View/Hall/KZHallScene.h"
#include "Slots/App/Theme/View/Hall/SlotsThemeAdviewWidgets.h"
#include "host/HostEvents.h"
#include "host/ads/TapjoyManager.h"
#include "host/service/GameServiceClientManager.h"
#include "host/service/HostCommands.h"
#include "host/session/GameConfigManager.h"
#include "host/session/GameSetting.h"
#include "host/session/SessionManager.h"
#include "host/view/ModalViewManager.h"
#include "host/view/RXConfirmView.h"

namespace slots {
namespace {

constexpr const char* LOBBY_ZONE = "QVCompilations";
constexpr double JACKPOT_TIMEOUT_SECONDS = 3;

using Load = SlotsThemeLoadWidget::LoadPercent;

}  // namespace

void KZHallScene::listenToLogin() {
    // Logs in to the lobby zone of the server only when the program has just started. Players who come from a
    // machine are already logged in to the slots zone.
    const auto& zones = host::GameServiceClientManager::sharedInstance();
    createForLaunch_ = themeApp().createForLaunch && zones.getCurrentServiceClientName() != SlotsAppName;
    setLoadingScriptFunction([this](bool isDue) {
        if (isDue) showLoadingWidget();
    });

    engine::MessageHub& events = host::events();
    listen<host::DownloadServerFileDidFinishNotification>(events, [this](const auto&) {
        if (!host::GameSetting::getIsServerConfigDownload()) return showRetryView();
        updatePercent(Load::DOWNLOAD_SERVER_CONFIG);
        prepareLogin();
    });
    listen<host::LoginGameSucceedMessage>(events, [this](const auto&) { hallLoginSucceeded(); });
    listen<host::GetMyselfBasicUserInfoFromServerMessage>(events, [this](const auto&) { receivePlayer(); });
    listen<host::RequestGameResourceMessage>(events, [this](const auto&) { enterSlotsZone(); });
    listen<host::RequestGameConfigMessage>(events, [this](const auto&) { refreshGameStateSoon(); });
    listen<host::SlotsReceiveJackpot>(events, [](const auto&) { SlotsCommand().getMachineJackpotList(); });
    listen<GetUserLevel>(app().notificationCenter, [this](const auto&) { receiveUserLevel(); });
    listen<SlotsJackpotList>(app().notificationCenter, [this](const auto&) { receiveJackpotList(); });
}

void KZHallScene::onEnter() {
    if (host::GameServiceClientManager::sharedInstance().getCurrentServiceClientName() != SlotsAppName)
        refreshGameStateSoon();
    setZone(createForLaunch_ ? LOBBY_ZONE : SlotsAppName);
    SlotsSmallHallInScriptScene::onEnter();
    responses_.registerPlayHandlers();
    scheduleUpdate();
    prepareLogin();
}

// Continues the log-in. The host logs in as soon as canLogIn_ is set, and retries after a failure.
void KZHallScene::prepareLogin() {
    if (createForLaunch_ && !host::GameSetting::getIsServerConfigDownload())
        return host::GameSetting::requestServerConfig();
    canLogIn_ = !host::GameSetting::needForceUpdate();
    if (!hostClient()->getIsLogin()) return;
    // Continues at once, as the player is logged in already and no log-in event will follow.
    if (!createForLaunch_) return host::UserCommand::getUserLevel();
    hallLoginSucceeded();
    receivePlayer();
}

void KZHallScene::showRetryView() {
    const auto question = host::RXConfirmView::create(I18N("Oops!"), I18N("Login failed. Please try again."),
                                                      host::RXConfirmView::UNHAPPY);
    question->show(I18N("RETRY"), guarded(this, [](KZHallScene& hall) { hall.prepareLogin(); }));
}

void KZHallScene::hallLoginSucceeded() {
    updatePercent(createForLaunch_ ? Load::LOGIN_IN_BIGHALL : Load::LOGIN_IN_SLOT);
    if (!createForLaunch_) host::UserCommand::getUserLevel();
}

void KZHallScene::receivePlayer() {
    updatePercent(createForLaunch_ ? Load::UPDATE_USER_INFO_IN_BIGHALL : Load::UPDATE_USER_INFO_IN_SLOT);
    if (createForLaunch_) requestLobbyData();
}

void KZHallScene::requestLobbyData() {
    if (host::SessionManager::sharedManager().getConfigTimestamp() == 0)
        host::GameConfigManager::loadConfig();
    host::CommonCommand::requestGameResource();
    if (themeApp().isSentByOfferWall()) host::TapjoyManager::requestTapjoyConnect();
}

// Logs in to the slots zone of the server at once, as the program contains the game and needs no pack for it.
void KZHallScene::enterSlotsZone() {
    if (!createForLaunch_) return;
    createForLaunch_ = themeApp().createForLaunch = false;
    setZone(SlotsAppName);
    prepareLogin();
}

void KZHallScene::receiveUserLevel() {
    setIsNetworkDone(true);
    updatePercent(Load::UPDATE_USER_LEVEL);
    SlotsCommand().getMachineJackpotList();
    after(JACKPOT_TIMEOUT_SECONDS, [this] { removeLoadWidget(); });
}

void KZHallScene::receiveJackpotList() {
    updatePercent(Load::LOAD_FINISH);
    if (contentView_) contentView_->receiveJackpotListMessage();
}

// ---- loading page ----------------------------------------------------------------------------------------

void KZHallScene::prepare() {
    SlotsSmallHallInScriptScene::prepare();
    loadWidget_ = create<SlotsThemeLoadWidget>(worldConfig_.loadImage,
                                               createForLaunch_ ? Load::START : Load::DOWNLOAD_GAME_CONFIG);
    add(loadWidget_, COVER_Z);
}

void KZHallScene::showLoadingWidget() {
    if (!themeApp().isSentByOfferWall() || !host::SessionManager::sharedManager().getFirstLaunch()) return;
    adviewLoadWidget_ = create<SlotsThemeAdviewLoadWidget>();
    host::ModalViewManager::sharedInstance().showWidget(adviewLoadWidget_);
}

void KZHallScene::updatePercent(int percent) {
    if (loadWidget_) loadWidget_->updatePercent(percent);
}

void KZHallScene::removeLoadWidget() {
    if (!loadWidget_) return;
    std::exchange(loadWidget_, nullptr)->remove();
    host::SessionManager::sharedManager().setFirstLaunch(false);
    themePacks().readWorldResourceConfig();
    requestDailyQuestion();
    if (adviewLoadWidget_) {
        showRewardOfOfferWall();
    } else {
        requestBonus();
    }
    checkShowAdmobAdview();
}

void KZHallScene::showRewardOfOfferWall() {
    auto& pages = host::ModalViewManager::sharedInstance();
    pages.removeWidget(std::exchange(adviewLoadWidget_, nullptr));
    pages.showWidget(create<SlotsThemeAdviewRewardWidget>());
}

}  // namespace slots
