#include "host/service/CommandDesk.h"

#include "tests/host/HostFixture.h"

namespace host {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class CommandEnd : public HostFixture {
  protected:
    CommandEnd() {
        hearResults();
        for (const char* name :
             {"betgameb", "spin", "JoinRoomFailedMessage", "UpdateUserInfoVariableMessage"}) {
            hearResponse(name);
        }
    }

    server::Command sendUnanswered(const std::string& name) {
        server->silent[name] = true;
        host->commands().send(server::SLOTS_ZONE, name);
        return server->last;
    }
};

TEST_F(CommandEnd, LostAnswerFailsAfterThirtySecondsAndALateOneOnlyMovesChips) {
    const auto command = sendUnanswered("betgameb");
    seconds(29.9);
    EXPECT_THAT(heard, IsEmpty());
    seconds(0.2);
    EXPECT_THAT(heard, ElementsAre("betgameb failed"));
    server->push(ScriptedServer::answerTo(command));
    seconds(0.1);
    EXPECT_THAT(heard, ElementsAre("betgameb failed", "UpdateUserInfoVariableMessage"));
}

TEST_F(CommandEnd, LostRoomEntryTellsThatTheRoomDoesNotExist) {
    sendUnanswered("playslots");
    seconds(30.1);
    EXPECT_THAT(heard, ElementsAre("JoinRoomFailedMessage", "playslots failed"));
}

TEST_F(CommandEnd, SpinIsLeftToTheTimeOutOfTheReels) {
    const auto command = sendUnanswered("spin");
    seconds(40);
    EXPECT_THAT(heard, IsEmpty());
    server->push(ScriptedServer::answerTo(command));
    seconds(0.1);
    EXPECT_THAT(heard, ElementsAre("UpdateUserInfoVariableMessage", "spin", "spin done"));
}

TEST_F(CommandEnd, ASpinOfAnotherMachineOnlyMovesChips) {
    const auto enter = [this](int machine) {
        host->commands().send(server::SLOTS_ZONE, "playslots", {{"mi", machine}});
        seconds(0.1);
    };
    enter(1);
    const auto first = sendUnanswered("spin");
    enter(1);  // the connection was lost
    heard.clear();
    server->push(ScriptedServer::answerTo(first));
    seconds(0.1);
    EXPECT_THAT(heard, ElementsAre("UpdateUserInfoVariableMessage", "spin", "spin done"));

    const auto second = sendUnanswered("spin");
    enter(2);
    heard.clear();
    server->push(ScriptedServer::answerTo(second));
    seconds(0.1);
    EXPECT_THAT(heard, ElementsAre("UpdateUserInfoVariableMessage"));
}

TEST_F(CommandEnd, WithoutConnectionNobodyWaits) {
    sendUnanswered("betgameb");
    server->push({server::SLOTS_ZONE, {{Kind::Response, "ConnectionLostMessage", Json::object(), 0}}});
    seconds(0.1);
    EXPECT_THAT(heard, ElementsAre("betgameb failed"));
    sendUnanswered("betgameb");
    seconds(0.1);
    EXPECT_THAT(heard, ElementsAre("betgameb failed", "betgameb failed"));
    server->push({server::SLOTS_ZONE, {{Kind::Response, "ConnectionResumeMessage", Json::object(), 0}}});
    seconds(0.1);
    sendUnanswered("betgameb");
    seconds(0.1);
    EXPECT_EQ(heard.size(), 2U);
}

TEST_F(CommandEnd, AnAnswerOfNoUseIsARefusal) {
    auto handler = host->clients().responseHandlerForName(server::SLOTS_ZONE);
    for (const char* name : {"playslots", "spin"}) {
        handler->registerResponseHandler(
            name, [](const std::string&, const Json&) { throw UnusableAnswer("lacks everything"); });
        host->commands().send(server::SLOTS_ZONE, name);
        seconds(0.1);
    }
    EXPECT_THAT(heard, ElementsAre("UpdateUserInfoVariableMessage", "JoinRoomFailedMessage",
                                   "playslots failed", "UpdateUserInfoVariableMessage", "spin failed"));
}

TEST_F(CommandEnd, RepeatedAnswerIsHeardOnce) {
    const auto command = sendUnanswered("spin");
    server->push(ScriptedServer::answerTo(command));
    server->push(ScriptedServer::answerTo(command));
    seconds(0.1);
    EXPECT_THAT(heard, ElementsAre("UpdateUserInfoVariableMessage", "spin", "spin done",
                                   "UpdateUserInfoVariableMessage"));
}

}  // namespace
}  // namespace host
