#include "Slots/App/Scene/SlotsGameScene.h"

#include "Common/GameLog.h"
#include "Common/GameUtil.h"
#include "Common/Widget/CommTip.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsBaseLoadingWidget.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "Slots/App/View/Public/TopBar.h"
#include "host/HostEvents.h"
#include "host/platform/SoundManager.h"
#include "host/service/ServiceClient.h"
#include "host/session/SessionManager.h"
#include "host/view/VideoView.h"

namespace slots {
namespace {
const bool registered = Scenes::all().add<SlotsGameScene>("SlotsGameScene");

// Blocks spins, and pages that are pending in the room, until the loading overlay has disappeared.
class SlotsFlowAwaitOverlay : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowAwaitOverlay(Ref<Node> overlay) : overlay_(std::move(overlay)) {
        name = "Uncover";
        flowSort = SlotsWorkflowSort::EnterRoom + 2;
    }
    void update(double) override { isOver = overlay_->wasRemoved(); }

  private:
    const Ref<Node> overlay_;
};

}  // namespace

SlotsGameScene::SlotsGameScene(const SceneArgs& args)
    : entryTournament_(args.tournament), levelupBonus_(args.levelupBonus), jackpot_(args.jackpot) {
    currentRoom = args.machineName;
}

std::string SlotsGameScene::gameName() const {
    return SlotsAppName;
}

void SlotsGameScene::init() {
    printAppStateFunctionCallLog("+ SlotsGameScene:ctor");
    BaseGameScene::init();
    setLoadingScriptFunction([this](bool isShow) { showLoadingWidget(isShow); });
    onBackKey(*this, [this] { leave(); });
    listenToMessages();
}

void SlotsGameScene::prepare() {
    showLoadingWidget(true);
}

void SlotsGameScene::listenToMessages() {
    auto& hub = app().notificationCenter;
    listen<host::SlotsBackToSmallHall>(host::events(), [this](const auto&) { backToSmallHall({}); });
    listen<host::LanguageChanged>(host::events(), [this](const auto&) { reenterRoom(); });
    listen<BackToSlotsSmallHallSceneInC>(hub, [this](const BackToSlotsSmallHallSceneInC& message) {
        SceneArgs lobby;
        lobby.isTourneys = message.isTourneys.value_or(false);
        lobby.scrollToMachineName = message.scrollToMachineName;
        backToSmallHall(lobby);
    });
    listen<BackToSlotsThemeSmallHallScene>(hub, [this](const BackToSlotsThemeSmallHallScene& message) {
        SceneArgs world;
        world.worldScene = message.sceneName;
        backToSmallHall(world);
    });
    // Sent in normal play only. In tournaments, JoinRoomSucceedMessage alone tells that the room is ready.
    listen<SlotsRoomMessage>(hub, [this](const auto&) { onRoomState(); });
    listen<JoinRoomSucceedMessage>(hub, [this](const auto&) {
        if (currentTournament()) removeLoadingWidget();
    });
    listen<JoinRoomFailedMessage>(hub,
                                  [this](const auto& message) { onJoinRoomFailed(message.errorMessage); });
    listen<NewGameInTournamentAfterNoCreditMessage>(
        hub, [this](const auto& game) { receiveNewGameInTournamentAfterNoCreditMsg(game.cost); });
}

void SlotsGameScene::onEnter() {
    BaseGameScene::onEnter();
    printAppStateFunctionCallLog("+ SlotsGameScene:onEnter");
    responses_.registerPlayHandlers();
    resources().stopMusicBackground();  // until the game view starts the machine's music
}

void SlotsGameScene::onExit() {
    printAppStateFunctionCallLog("- SlotsGameScene:onExit");
    // Leaves the room if the scene was closed without backToSmallHall(), as by closing the window. This also
    // saves the player's settings.
    if (const auto& state = app().stateManager; state && !state->roomName().empty()) state->exitSlotsRoom();
    responses_.unregisterPlayHandlers();
    host::SoundManager::sharedInstance().setMusic(edition().hallMusic());
    BaseGameScene::onExit();
}

void SlotsGameScene::onCleanup() {
    printAppStateFunctionCallLog("- SlotsGameScene:onCleanup");
    gameView_ = nullptr;
    if (const auto state = std::exchange(app().stateManager, nullptr)) state->cleanup();
    BaseGameScene::onCleanup();
}

// ---- room ------------------------------------------------------------------------------------------------

void SlotsGameScene::loadUI() {
    onEnterGameRoom(currentRoom);
}

void SlotsGameScene::onEnterGameRoom(const std::string& roomName) {
    if (gameView_ && !roomName.empty()) {  // the host changes directly to another machine
        currentRoom = roomName;
        return reenterRoom();
    }
    BaseGameScene::onEnterGameRoom(roomName);
    printAppStateMessage("SlotsGameScene builds the room {}", roomName);
    if (roomName.empty()) {
        leave();
        return;
    }
    currentRoom = roomName;
    if (roomName == SLOTS_TOURNAMENT_MODULE_NAME && !entryTournament_) entryTournament_.emplace();
    createStateManager(roomName);
    resources().preloadMusicEffect();
    gameView_ = add(SlotsGameFactory::createGameView());
    sendEnterGameRoomRequest();
}

void SlotsGameScene::createStateManager(const std::string& roomName) {
    app().stateManager = SlotsGameFactory::createGameStateManager(roomName);
    SlotsBaseStateManager& state = *app().stateManager;
    state.tournament = entryTournament_;
    state.setSlotsMachineConfig(roomName);
    state.restoreUserHabit();
}

void SlotsGameScene::onLoginSucceed() {
    if (gameView_) sendEnterGameRoomRequest();
}

void SlotsGameScene::sendEnterGameRoomRequest() {
    if (!gameView_) return;
    if (!gameView_->running()) {  // the view still waits for its pictures, and would miss the response
        enterRequestTimer_.stop();
        enterRequestTimer_ = after(0, [this] { sendEnterGameRoomRequest(); });
        return;
    }
    if (currentRoom.empty() || !hostClient() || !hostClient()->getIsLogin()) return;
    SlotsBaseStateManager& state = *app().stateManager;
    if (!state.tournament) return state.enterSlotsRoom();
    // A player who returns to a running tournament enters the game that they have paid for, not the next one.
    std::string& room = state.tournament->tournamentRoomName;
    if (room.empty()) room = host::SessionManager::sharedManager().getSlotsGameRoomName();
    if (currentRoom == SLOTS_TOURNAMENT_MODULE_NAME) {
        state.restartSlotsTournament();
    } else {
        state.enterNewSlotsTournament();
    }
}

std::optional<host::SlotsReceiveJackpot> SlotsGameScene::unseenJackpot() const {
    return jackpot_ || !gameView_ || !gameView_->jackpotNode ? jackpot_
                                                             : gameView_->jackpotNode->pendingWin();
}

void SlotsGameScene::reenterRoom() {
    if (hasLeft) return;
    if (host::VideoView::isOpen()) {  // waits for the end of the video, as only then its reward is paid
        constexpr double RETRY_SECONDS = 0.5;
        after(RETRY_SECONDS, [this] { reenterRoom(); });
        return;
    }
    const bool isNewLevel = gameView_ && gameView_->workflow.getFlowByName(SlotsStep::LevelUp);
    SceneArgs again;
    again.machineName = currentRoom;
    again.tournament = entryTournament_;
    again.levelupBonus = isNewLevel ? host::SessionManager::sharedManager().getLevelUpChips() : levelupBonus_;
    again.jackpot = unseenJackpot();
    if (app().stateManager) app().stateManager->endVisit();
    GameUtil::replaceScene("SlotsGameScene", again);
}

void SlotsGameScene::receiveNewGameInTournamentAfterNoCreditMsg(Chips cost) {
    // Adapts the top prize, which is proportional to the entry cost.
    if (entryTournament_->raceCost > 0) {
        entryTournament_->tournamentTopPrize =
            entryTournament_->tournamentTopPrize * cost / entryTournament_->raceCost;
        entryTournament_->raceCost = cost;
    }
    entryTournament_->tournamentRoomName.clear();
    host::SessionManager::sharedManager().setSlotsGameRoomName("");
    reenterRoom();
}

void SlotsGameScene::onRoomState() {
    removeLoadingWidget();
    if (std::exchange(levelupBonus_, 0) > 0) post(SlotsPlayerLevelupMessage{});
    if (const auto jackpot = std::exchange(jackpot_, {})) host::events().post(*jackpot);
    // Hides the chips of the level-up and jackpot pages at once, without a visible countdown.
    if (gameView_) gameView_->topBar->chips->refreshMyChips(true);
}

// ---- loading overlay -------------------------------------------------------------------------------------

void SlotsGameScene::showLoadingWidget(bool isShow) {
    if (!isShow || loadingWidget_ || currentRoom.empty()) return;
    loadingWidget_ = SlotsGameFactory::createLoadingWidget(currentRoom);
    if (loadingWidget_) add(loadingWidget_, SlotsWidgetZIndex::AboveAll);
}

void SlotsGameScene::removeLoadingWidget() {
    const auto widget = std::exchange(loadingWidget_, nullptr);
    if (!widget) return;
    if (gameView_) gameView_->workflow.addFlow(create<SlotsFlowAwaitOverlay>(widget));
    widget->onRemoveSelf();
}

void SlotsGameScene::onJoinRoomFailed(const std::string& errorMessage) {
    const auto says = [&](const char* text) { return errorMessage.find(text) != std::string::npos; };
    if (says("is full") || says("does not exist")) showBackToLobbyTips();
}

void SlotsGameScene::showBackToLobbyTips() {
    const auto back = guarded(this, [](SlotsGameScene& scene) { scene.backToSmallHall({}); });
    CommTip::show({.content = "Failed to join room!", .okHandler = back, .exitHandler = back});
}

// ---- leaving the machine ---------------------------------------------------------------------------------

// The edition posts a message that leads to backToSmallHall().
void SlotsGameScene::leave() {
    edition().leaveMachine(currentRoom);
}

void SlotsGameScene::backToSmallHall(SceneArgs hall) {
    if (hasLeft) return;
    if (app().stateManager) app().stateManager->exitSlotsRoom();
    hall.jackpot = unseenJackpot();
    hall.levelupBonus = levelupBonus_;
    if (gameView_ && levelupBonus_ == 0) hall.levelupBonus = gameView_->popups->pendingLevelupBonus();
    edition().openHall(hall);
}

void SlotsGameScene::onExitGameRoom() {
    backToSmallHall({});
}

}  // namespace slots
