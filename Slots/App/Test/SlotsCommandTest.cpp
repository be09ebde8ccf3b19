#include "Slots/App/Test/SlotsCommandTest.h"

#include "Common/BaseGameScene.h"
#include "Slots/App/SlotsConfig.h"
#include "host/service/HostCommands.h"
#include "host/session/GameSetting.h"

namespace slots {

namespace {

const bool registered = TestBaseScene::add<SlotsCommandTest>("SlotsCommandTest");

constexpr int HEARTS = 2;  // number of the suit in the double-up game

// A game's scene, which can request the player's level without the lobby.
class LevelRequestScene : public BaseGameScene {
  public:
    using BaseGameScene::getLevelInfo;

  protected:
    std::string gameName() const override { return SlotsAppName; }
};

}  // namespace

void SlotsCommandTest::init() {
    TestBaseScene::init();
    addRoomButtons();
    addRaceButtons();
    addInnerGameButtons();
}

void SlotsCommandTest::addRoomButtons() {
    addTestButton(0, "Get Config", [] { host::GameSetting::requestServerConfig(); });
    addTestButton(0, "Login", [] { login(SlotsAppName); });
    addTestButton(0, "Enter room", [this] { command_.enterSlotsRoom(1); });
    addTestButton(1, "spinOnce", [this] { command_.spinOnce({.bet = 5, .line = 25}); });
    addTestButton(1, "spinTest", [this] {
        command_.spinOnce({.bet = 5, .line = 25, .test = {0, 0, 0, 0, 0}});
    });
    addTestButton(1, "UnlockMachine", [this] { command_.UnlockMachine(2); });
    // These two buttons send nothing, as the commands are valid only while the player has to choose free
    // spins or place a wild.
    addTestButton(1, "selectFreespinType", [] {});
    addTestButton(1, "setVampireFeature", [] {});
}

void SlotsCommandTest::addRaceButtons() {
    addTestButton(2, "playRace", [this] { command_.playRace("race1", ""); });
    addTestButton(2, "getRaceLevel", [this] { command_.getRaceLevel(); });
    addTestButton(2, "getRaceLevelMachineList", [this] { command_.getRaceLevelMachineList(1); });
    addTestButton(2, "getRaceLevelMachineDetail", [this] { command_.getRaceLevelMachineDetail(1, 1); });
    addTestButton(2, "playRaceNew", [this] { command_.playRaceNew(1, 1, ""); });
    addTestButton(2, "getRaceHistory", [this] { command_.getRaceHistory(0); });
    addTestButton(2, "getRaceHistoryDetail", [this] { command_.getRaceHistoryDetail(1); });
    addTestButton(3, "getMJackpot", [this] { command_.getMJackpot(1); });
    addTestButton(3, "checkCanNewGame", [this] { command_.checkCanNewGame(1, 1); });
    addTestButton(3, "getLevels", [] { create<LevelRequestScene>()->getLevelInfo(); });
    addTestButton(3, "getRacetime",
                  [] { host::PublicCommand::requestRaceTime(serviceClientForName(SlotsAppName)); });
}

void SlotsCommandTest::addInnerGameButtons() {
    addTestButton(4, "EnterGuessPoker", [this] { command_.EnterGuessPoker(1000); });
    addTestButton(4, "SelectGuessPoker", [this] { command_.SelectGuessPoker(HEARTS, false); });
    addTestButton(4, "LeaveGuessPoker", [this] { command_.LeaveGuessPoker(); });
    addTestButton(4, "enterBonusGame", [this] { command_.enterBonusGame(true); });
    addTestButton(4, "selectBonus", [this] { command_.selectBonus(); });
    addTestButton(4, "leaveBonusGame", [this] { command_.leaveBonusGame(); });
}

void SlotsCommandTest::onEnter() {
    TestBaseScene::onEnter();
    responses_.registerPlayHandlers();
}

void SlotsCommandTest::onExit() {
    responses_.unregisterPlayHandlers();
    TestBaseScene::onExit();
}

}  // namespace slots
