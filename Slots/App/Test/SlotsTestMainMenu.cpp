#include "Slots/App/Test/SlotsTestMainMenu.h"

#include "Common/GameLog.h"
#include "Common/GameUtil.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/Test/TestMachine.h"
#include "Slots/App/View/Farm/SlotsFarmStateManager.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/GameSetting.h"

namespace slots {

namespace {

const bool registered = TestBaseScene::add<SlotsTestMainMenu>("SlotsTestMainMenu");

constexpr Id ROOM_ID = 1;

// Posts the message of a joined room in place of the server. Does nothing if the server has responded in the
// meantime, or if the player has left the machine.
void joinRoomWithoutServer() {
    const auto client = host::GameServiceClientManager::sharedInstance().serviceClientForName(SlotsAppName);
    const bool isInRoom = client && client->getPlayerId() != 0;
    const auto& state = app().stateManager;
    if (!isInRoom && state && state->roomName() == TestMachine::ROOM)
        post(JoinRoomSucceedMessage{TestMachine::ROOM, {}, {}, {}});
}

void enterRoom() {
    TestMachine::prepare(create<SlotsBaseStateManager>());
    SlotsCommand().enterSlotsRoom(ROOM_ID);
}

void innerGamesTest() {
    TestMachine::prepare(create<SlotsFarmStateManager>());
    GameUtil::pushScene("SlotsInnerGamesTest");
}

void enterGameSceneTest() {
    constexpr double TIMEOUT_SECONDS = 10;
    gameData().init();
    Engine::get().director().after(TIMEOUT_SECONDS, joinRoomWithoutServer);
    SceneArgs machine;
    machine.machineName = TestMachine::ROOM;
    GameUtil::replaceScene("SlotsGameScene", machine);
}

std::function<void()> openScene(const char* scene) {
    return [scene] { GameUtil::pushScene(scene); };
}

}  // namespace

void SlotsTestMainMenu::init() {
    TestBaseScene::init();
    onKey([](KeyEvent& event) {
        constexpr int INNER_GAMES_KEY = 59;
        if (event.code == INNER_GAMES_KEY) innerGamesTest();
        closeOnBackKey(event);
    });
    addButtons();
    serviceClientForName(SlotsAppName);
}

void SlotsTestMainMenu::addButtons() {
    addTestButton(0, "Get Config", [] { host::GameSetting::requestServerConfig(); });
    addTestButton(0, "Login", [] { login(SlotsAppName); });
    addTestButton(0, "Enter room", enterRoom);
    addTestButton(0, "table widgets", openScene("TableWidgetsTest"));
    addTestButton(1, "workflow test", openScene("SlotsWorkflowTest"));
    addTestButton(1, "spin test", openScene("SlotsSpinItemsTest"));
    addTestButton(1, "line test", openScene("SlotsLineTest"));
    addTestButton(1, "service test", openScene("SlotsCommandTest"));
    addTestButton(1, "game view", openScene("SlotsGameViewTest"));
    addTestButton(2, "Inner Games", innerGamesTest);
    addTestButton(2, "game scene", enterGameSceneTest);
    addTestButton(2, "tournament", openScene("SlotsTournamentTest"));
    addTestButton(2, "spine test", openScene("SlotsSpineTest"));
    addTestButton(3, "chips", openScene("ChipViewTest"));
    addTestButton(3, "poker table", openScene("PokerTableViewTest"));
    addTestButton(3, "table seats", openScene("TableSeatsTest"));
    addTestButton(3, "room jackpot", openScene("RoomJackpotTest"));
    addTestButton(3, "host events", openScene("HostEventsTest"));
}

void SlotsTestMainMenu::onEnter() {
    TestBaseScene::onEnter();
    printGameLog("[ SlotsTestMainMenu:onEnter ]");
}

void SlotsTestMainMenu::onExit() {
    printGameLog("[ SlotsTestMainMenu:onExit ]");
    TestBaseScene::onExit();
}

}  // namespace slots
