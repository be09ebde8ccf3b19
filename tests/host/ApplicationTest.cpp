#include "host/app/Application.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "host/HostEvents.h"
#include "host/scenes/GameBaseScene.h"
#include "host/scenes/WorkflowRedirector.h"
#include "host/service/GameServiceClientManager.h"
#include "host/service/HostCommands.h"
#include "host/session/SessionManager.h"

namespace host {
namespace {

// Enters its machine after the first log-in, and again after a lost connection.
class MachineScene : public GameBaseScene {
  public:
    void init() override {
        GameBaseScene::init();
        setZone(server::SLOTS_ZONE);
    }

    void onEnter() override {
        GameBaseScene::onEnter();
        listen<ReceiveLoginGameSucceedMessage>(events(), [this](const auto&) { enterRoom(); });
        listen<GameBaseSceneNeedReenterRoom>(events(), [this](const auto&) { enterRoom(); });
    }

  private:
    void enterRoom() {
        ScriptCommand::requestCommand(hostClient(), "playslots",
                                      {{"mi", CommandParameter::create(CommandParameter_INT, 1)}});
    }
};

TEST(Application, RequestedRoomIsEnteredAgainAfterALostConnection) {
    engine::EngineOptions engineOptions;
    engineOptions.headless = true;
    engineOptions.hasRenderer = false;
    engine::Engine engine(engineOptions);

    std::vector<std::string> steps;
    ApplicationOptions options;
    options.headless = true;
    options.assetsFolder = ASSETS_FOLDER;
    options.room = "casinofarm";
    options.addEntryPoints = [&](EntryPoints& entries) {
        entries.add("GameModules/GameModules", [&] { steps.push_back("modules"); });
        entries.add("Slots/main", [&] {
            const Json& join = WorkflowRedirector::sharedInstance().getJoinRoomDict();
            steps.push_back(engine::jsonValue<std::string>(join, "machine", ""));
            engine::Engine::get().director().replaceScene(engine::create<MachineScene>());
        });
    };
    Application application(std::move(options));
    auto& clients = GameServiceClientManager::sharedInstance();
    clients.responseHandlerForName(server::SLOTS_ZONE)
        ->registerResponseHandler("playslots",
                                  [&](const std::string& name, const Json&) { steps.push_back(name); });
    application.start();
    engine.step(120);

    EXPECT_THAT(steps, testing::ElementsAre("modules", "casinofarm", "playslots"));
    EXPECT_EQ(SessionManager::sharedManager().getPlayerInfo()->getChipsNumber(),
              application.server().account().chips);
    const auto client = clients.getCurrentServiceClient();
    EXPECT_GT(client->getPlayerId(), 0);
    EXPECT_NE(client->getPlayerInfoByUserId(SessionManager::sharedManager().getPlayerInfo()->getUserId()),
              nullptr);

    server::Fault fault;
    fault.kind = server::Fault::Kind::ConnectionLost;
    fault.seconds = 2;
    application.server().injectFault(fault);
    engine.step(60);
    EXPECT_FALSE(client->getIsLogin());
    engine.step(180);
    EXPECT_THAT(steps, testing::ElementsAre("modules", "casinofarm", "playslots", "playslots"));
    EXPECT_GT(client->getPlayerId(), 0);
}

}  // namespace
}  // namespace host
