#include "host/scenes/GameBaseScene.h"
#include "host/scenes/SlotsSmallHallInScriptScene.h"
#include "tests/host/HostFixture.h"

namespace host {
namespace {

using testing::ElementsAre;

class SceneEntry : public HostFixture {
  protected:
    SceneEntry() {
        hear<GameBaseSceneNeedLoadUI>("load");
        hear<GameBaseSceneNeedReenterRoom>("reenter");
        hear<LoginGameSucceedMessage>("login");
        hear<ReceiveLoginGameSucceedMessage>("received");
        hear<GetMyselfBasicUserInfoFromServerMessagee>("user info");
        hear<SmallHallSceneNeedRefreshLayout>("layout");
    }

    template <class Scene>
    engine::Ref<Scene> open() {
        auto scene = engine::create<Scene>();
        scene->useZone(server::SLOTS_ZONE);
        scene->setLoadingScriptFunction([this](bool) { heard.push_back("loading"); });
        engine->director().replaceScene(scene);
        return scene;
    }

    engine::Ref<GameBaseScene> openMachine() {
        auto machine = open<GameBaseScene>();
        machine->setInGame(true);
        return machine;
    }
};

TEST_F(SceneEntry, LobbyIsBuiltThenLoggedInThenLaidOut) {
    auto lobby = open<SlotsSmallHallInScriptScene>();
    lobby->registerLoginSuccessHandler([&] {
        heard.push_back("handler");
        EXPECT_TRUE(lobby->hostClient()->getIsLogin());
        EXPECT_EQ(host->session().getPlayerInfo()->getChipsNumber(), 900);
        lobby->setIsNetworkDone(true);
    });
    seconds(1);
    EXPECT_THAT(heard, ElementsAre("loading", "load", "handler", "login", "received", "layout", "user info"));
}

TEST_F(SceneEntry, LobbyWithoutAServerIsLaidOutAfterFiveSeconds) {
    server->silent["login"] = true;
    open<SlotsSmallHallInScriptScene>()->registerLoginSuccessHandler([] {});
    seconds(4.9);
    EXPECT_THAT(heard, ElementsAre("loading", "load"));
    seconds(0.2);
    EXPECT_THAT(heard, ElementsAre("loading", "load", "layout"));
}

TEST_F(SceneEntry, MachineOfALoggedInPlayerIsNotLoggedInAgain) {
    openMachine();
    seconds(1);
    heard.clear();
    hearResponse("playslots");
    openMachine();
    engine->step();
    // Answered at once, but a scene must be built before it can hear answers.
    host->commands().send(server::SLOTS_ZONE, "playslots");
    seconds(1);
    EXPECT_THAT(heard, ElementsAre("loading", "load", "playslots"));
}

TEST_F(SceneEntry, WhatComesAfterTheWordToLeaveIsForTheNextScene) {
    const auto machine = openMachine();
    seconds(1);
    heard.clear();
    hearResponse("playslots");
    host->commands().send(server::SLOTS_ZONE, "getuserlevel", Json::object(), [&](bool, const Json&) {
        machine->hasLeaved = true;
        openMachine();
    });
    host->commands().send(server::SLOTS_ZONE, "playslots");  // both are answered in one frame
    seconds(1);
    EXPECT_THAT(heard, ElementsAre("loading", "load", "playslots"));
}

TEST_F(SceneEntry, MachineComesBackSilentlyAfterALostConnection) {
    openMachine();
    seconds(1);
    hearResults();
    // Each of the two messages may be lost itself.
    const std::vector<std::string> whatIsTold[] = {
        {"ConnectionLostMessage", "ConnectionResumeMessage"}, {"ConnectionLostMessage"}, {}};
    for (const auto& told : whatIsTold) {
        heard.clear();
        server->hasLostTheLine = true;
        server->silent = {{"login", true}, {"purchase", true}};
        host->commands().send(server::SLOTS_ZONE, "purchase");
        for (std::size_t i = 0; i < told.size(); ++i) {
            if (i == 1) server->silent.clear();
            server->push({server::SLOTS_ZONE, {{Kind::Response, told[i], Json::object(), 0}}});
            seconds(1);
        }
        server->silent.clear();
        seconds(told.size() == 2 ? 0 : 6);
        EXPECT_THAT(heard, ElementsAre("reenter", "login done", "purchase done")) << told.size();
    }
}

// The log-in that it waits for may be the first one or one after a break.
TEST_F(SceneEntry, ASceneThatWasNotSignedInYetHearsOfTheLogInWhicheverWayItCame) {
    openMachine();
    seconds(1);
    server->push({server::SLOTS_ZONE, {{Kind::Response, "ConnectionLostMessage", Json::object(), 0}}});
    server->silent["login"] = true;
    seconds(1);
    heard.clear();
    open<SlotsSmallHallInScriptScene>()->registerLoginSuccessHandler([&] { heard.push_back("handler"); });
    seconds(1);
    server->silent.clear();
    server->push({server::SLOTS_ZONE, {{Kind::Response, "ConnectionResumeMessage", Json::object(), 0}}});
    seconds(1);
    EXPECT_THAT(heard, ElementsAre("loading", "load", "handler", "login", "received", "user info"));
}

}  // namespace
}  // namespace host
