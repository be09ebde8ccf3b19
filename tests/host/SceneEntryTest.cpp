#include "host/scenes/GameBaseScene.h"
#include "host/scenes/SlotsSmallHallInScriptScene.h"
#include "host/service/HostCommands.h"
#include "tests/host/HostFixture.h"

namespace host {
namespace {

using testing::ElementsAre;

class SceneEntry : public HostFixture {
  protected:
    SceneEntry() {
        recordEvent<GameBaseSceneNeedLoadUI>("load");
        recordEvent<GameBaseSceneNeedReenterRoom>("reenter");
        recordEvent<LoginGameSucceedMessage>("login");
        recordEvent<ReceiveLoginGameSucceedMessage>("received");
        recordEvent<GetMyselfBasicUserInfoFromServerMessage>("user info");
        recordEvent<SmallHallSceneNeedRefreshLayout>("layout");
    }

    template <class Scene>
    engine::Ref<Scene> open() {
        auto scene = engine::create<Scene>();
        scene->setZone(server::SLOTS_ZONE);
        scene->setLoadingScriptFunction([this](bool) { recorded.push_back("loading"); });
        engine->director().replaceScene(scene);
        return scene;
    }

    engine::Ref<GameBaseScene> openMachine() { return open<GameBaseScene>(); }
};

TEST_F(SceneEntry, LobbyIsBuiltThenLoggedInThenLaidOut) {
    auto lobby = open<SlotsSmallHallInScriptScene>();
    lobby->registerLoginSuccessHandler([&] {
        recorded.push_back("handler");
        EXPECT_TRUE(lobby->hostClient()->getIsLogin());
        EXPECT_EQ(SessionManager::sharedManager().getPlayerInfo()->getChipsNumber(), 900);
        lobby->setIsNetworkDone(true);
    });
    runSeconds(1);
    EXPECT_THAT(recorded,
                ElementsAre("loading", "load", "handler", "login", "received", "layout", "user info"));
}

TEST_F(SceneEntry, LobbyWithoutAServerIsLaidOutAfterFiveSeconds) {
    server->unanswered.insert("login");
    open<SlotsSmallHallInScriptScene>()->registerLoginSuccessHandler([] {});
    runSeconds(4.9);
    EXPECT_THAT(recorded, ElementsAre("loading", "load"));
    runSeconds(0.2);
    EXPECT_THAT(recorded, ElementsAre("loading", "load", "layout"));
}

TEST_F(SceneEntry, LoggedInPlayerIsNotLoggedInAgain) {
    openMachine();
    runSeconds(1);
    recorded.clear();
    recordResponse("playslots");
    openMachine();
    engine->step();
    // Sends a command before the scene is built. The server answers at once, but the scene receives the
    // response only when it is built.
    UserCommand::request("playslots", Json::object());
    runSeconds(1);
    EXPECT_THAT(recorded, ElementsAre("loading", "load", "playslots"));
}

TEST_F(SceneEntry, MessagesAfterASceneSwitchGoToTheNextScene) {
    const auto machine = openMachine();
    runSeconds(1);
    recorded.clear();
    recordResponse("playslots");
    UserCommand::request("getuserlevel", Json::object(), [&](bool, const Json&) {
        machine->hasLeft = true;
        openMachine();
    });
    UserCommand::request("playslots", Json::object());  // both responses arrive in one tick
    runSeconds(1);
    EXPECT_THAT(recorded, ElementsAre("loading", "load", "playslots"));
}

TEST_F(SceneEntry, MachineReentersItsRoomAfterALostConnection) {
    openMachine();
    runSeconds(1);
    recordResults();
    // Messages about the lost connection that the scene receives, as each of them can be lost.
    const std::vector<std::string> messageSets[] = {
        {"ConnectionLostMessage", "ConnectionResumeMessage"}, {"ConnectionLostMessage"}, {}};
    for (const auto& messages : messageSets) {
        recorded.clear();
        server->isDisconnected = true;
        server->unanswered = {"login", "purchase"};
        UserCommand::request("purchase", Json::object());
        for (std::size_t i = 0; i < messages.size(); ++i) {
            if (i == 1) server->unanswered.clear();
            server->push({server::SLOTS_ZONE, {{Kind::Response, messages[i], Json::object(), 0}}});
            runSeconds(1);
        }
        server->unanswered.clear();
        runSeconds(messages.size() == 2 ? 0 : 6);
        EXPECT_THAT(recorded, ElementsAre("reenter", "login done", "purchase done")) << messages.size();
    }
}

// The pending log-in can be the first one or one after a lost connection.
TEST_F(SceneEntry, NewSceneReceivesLoginEventsAlsoAfterAReconnect) {
    openMachine();
    runSeconds(1);
    server->push({server::SLOTS_ZONE, {{Kind::Response, "ConnectionLostMessage", Json::object(), 0}}});
    server->unanswered.insert("login");
    runSeconds(1);
    recorded.clear();
    open<SlotsSmallHallInScriptScene>()->registerLoginSuccessHandler([&] { recorded.push_back("handler"); });
    runSeconds(1);
    server->unanswered.clear();
    server->push({server::SLOTS_ZONE, {{Kind::Response, "ConnectionResumeMessage", Json::object(), 0}}});
    runSeconds(1);
    EXPECT_THAT(recorded, ElementsAre("loading", "load", "handler", "login", "received", "user info"));
}

}  // namespace
}  // namespace host
