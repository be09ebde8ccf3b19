#include "host/service/CommandSender.h"

#include "tests/host/HostFixture.h"

namespace host {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class CommandSenderTest : public HostFixture {
  protected:
    CommandSenderTest() {
        recordResults();
        recordEvent<GameBaseSceneNeedReenterRoom>("enter again");
        for (const char* name :
             {"betgameb", "spin", "JoinRoomFailedMessage", "UpdateUserInfoVariableMessage"}) {
            recordResponse(name);
        }
    }

    server::Command sendWithoutResponse(const std::string& name, const Json& parameters = Json::object()) {
        server->unanswered.insert(name);
        CommandSender::sharedInstance().send(server::SLOTS_ZONE, name, parameters);
        return server->lastCommand;
    }

    void respondAgain() { server->unanswered.clear(); }
};

TEST_F(CommandSenderTest, RequestWithoutResponseIsResentWithTheSameNumber) {
    const auto command = sendWithoutResponse("betgameb", {{"some", "thing"}});
    runSeconds(2.9);
    EXPECT_THAT(server->sent, ElementsAre("betgameb"));
    respondAgain();
    runSeconds(0.2);
    EXPECT_EQ(server->lastCommand.request, command.request);
    EXPECT_EQ(server->lastCommand.parameters, command.parameters);
    EXPECT_THAT(recorded, ElementsAre("UpdateUserInfoVariableMessage", "betgameb", "betgameb done"));
    runSeconds(40);
    EXPECT_THAT(server->sent, ElementsAre("betgameb", "betgameb"));
}

TEST_F(CommandSenderTest, TimeoutFailsTheCommandAndRequestsThePlayerRecord) {
    server->unanswered.insert("getuserlevel");
    const auto command = sendWithoutResponse("betgameb");
    runSeconds(29.9);
    EXPECT_THAT(recorded, IsEmpty());
    runSeconds(20);
    EXPECT_THAT(recorded, ElementsAre("betgameb failed"));
    respondAgain();
    server->push(ScriptedServer::responseTo(command));
    runSeconds(3.1);
    EXPECT_THAT(recorded, ElementsAre("betgameb failed", "UpdateUserInfoVariableMessage",
                                      "UpdateUserInfoVariableMessage", "enter again", "getuserlevel done"));
}

TEST_F(CommandSenderTest, RoomEntryTimeoutReportsAMissingRoom) {
    sendWithoutResponse("playslots");
    runSeconds(30.1);
    EXPECT_THAT(recorded, ElementsAre("JoinRoomFailedMessage", "playslots failed",
                                      "UpdateUserInfoVariableMessage", "getuserlevel done"));
}

TEST_F(CommandSenderTest, LeavingCancelsAPendingRoomEntry) {
    sendWithoutResponse("playtournament");
    CommandSender::sharedInstance().send(server::SLOTS_ZONE, "exitroom");
    respondAgain();
    runSeconds(40);
    EXPECT_THAT(server->sent, ElementsAre("playtournament", "exitroom"));
}

TEST_F(CommandSenderTest, PageQueryIsResentUntilAnsweredOrReplaced) {
    sendWithoutResponse("getraceinfo", {{"mi", 1}});
    runSeconds(40);
    EXPECT_THAT(recorded, IsEmpty());
    const auto newest = sendWithoutResponse("getraceinfo", {{"mi", 2}});
    server->sent.clear();
    respondAgain();
    runSeconds(40);
    EXPECT_THAT(server->sent, ElementsAre("getraceinfo"));
    EXPECT_EQ(server->lastCommand.request, newest.request);
    EXPECT_THAT(recorded, testing::Contains("getraceinfo done"));
}

TEST_F(CommandSenderTest, LateSpinResponsesAreIgnored) {
    const auto late = sendWithoutResponse("spin");
    runSeconds(30.1);  // the reels handle the timeout themselves
    EXPECT_THAT(recorded, ElementsAre("UpdateUserInfoVariableMessage", "enter again", "getuserlevel done"));

    const auto left = sendWithoutResponse("spin");
    respondAgain();
    CommandSender::sharedInstance().send(server::SLOTS_ZONE, "playslots");
    runSeconds(0.1);
    recorded.clear();
    for (const auto& spin : {late, left}) server->push(ScriptedServer::responseTo(spin));
    runSeconds(0.1);
    EXPECT_THAT(recorded, ElementsAre("UpdateUserInfoVariableMessage", "UpdateUserInfoVariableMessage"));
}

TEST_F(CommandSenderTest, InvalidResponseFailsTheCommand) {
    auto handler = GameServiceClientManager::sharedInstance().responseHandlerForName(server::SLOTS_ZONE);
    for (const char* name : {"playslots", "spin"}) {
        handler->registerResponseHandler(
            name, [](const std::string&, const Json&) { throw InvalidResponse("lacks everything"); });
        CommandSender::sharedInstance().send(server::SLOTS_ZONE, name);
        runSeconds(0.1);
    }
    EXPECT_THAT(recorded, ElementsAre("UpdateUserInfoVariableMessage", "JoinRoomFailedMessage",
                                      "playslots failed", "UpdateUserInfoVariableMessage", "spin failed"));
}

TEST_F(CommandSenderTest, RepeatedResponseIsDeliveredOnce) {
    const auto command = sendWithoutResponse("spin");
    server->push(ScriptedServer::responseTo(command));
    server->push(ScriptedServer::responseTo(command));
    runSeconds(0.1);
    EXPECT_THAT(recorded, ElementsAre("UpdateUserInfoVariableMessage", "spin", "spin done",
                                      "UpdateUserInfoVariableMessage"));
}

}  // namespace
}  // namespace host
