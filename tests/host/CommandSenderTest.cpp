#include "host/service/CommandSender.h"

#include "tests/host/HostFixture.h"

namespace host {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class CommandEnd : public HostFixture {
  protected:
    CommandEnd() {
        hearResults();
        hear<GameBaseSceneNeedReenterRoom>("enter again");
        for (const char* name :
             {"betgameb", "spin", "JoinRoomFailedMessage", "UpdateUserInfoVariableMessage"}) {
            hearResponse(name);
        }
    }

    server::Command sendUnanswered(const std::string& name, const Json& parameters = Json::object()) {
        server->silent[name] = true;
        host->commands().send(server::SLOTS_ZONE, name, parameters);
        return server->last;
    }

    void speakAgain() { server->silent.clear(); }
};

TEST_F(CommandEnd, ALostAnswerIsAskedForAgainUnderTheSameNumber) {
    const auto command = sendUnanswered("betgameb", {{"some", "thing"}});
    seconds(2.9);
    EXPECT_THAT(server->sent, ElementsAre("betgameb"));
    speakAgain();
    seconds(0.2);
    EXPECT_EQ(server->last.request, command.request);
    EXPECT_EQ(server->last.parameters, command.parameters);
    EXPECT_THAT(heard, ElementsAre("UpdateUserInfoVariableMessage", "betgameb", "betgameb done"));
    seconds(40);
    EXPECT_THAT(server->sent, ElementsAre("betgameb", "betgameb"));
}

TEST_F(CommandEnd, AfterHalfAMinuteItFailsAndThePlayerIsAskedForUntilTheServerSpeaks) {
    server->silent["getuserlevel"] = true;
    const auto command = sendUnanswered("betgameb");
    seconds(29.9);
    EXPECT_THAT(heard, IsEmpty());
    seconds(20);
    EXPECT_THAT(heard, ElementsAre("betgameb failed"));
    speakAgain();
    server->push(ScriptedServer::answerTo(command));
    seconds(3.1);
    EXPECT_THAT(heard, ElementsAre("betgameb failed", "UpdateUserInfoVariableMessage",
                                   "UpdateUserInfoVariableMessage", "enter again", "getuserlevel done"));
}

TEST_F(CommandEnd, LostRoomEntryTellsThatTheRoomDoesNotExist) {
    sendUnanswered("playslots");
    seconds(30.1);
    EXPECT_THAT(heard, ElementsAre("JoinRoomFailedMessage", "playslots failed",
                                   "UpdateUserInfoVariableMessage", "getuserlevel done"));
}

TEST_F(CommandEnd, WhoLeavesBeforeHeWasLetInDoesNotEnterAnyMore) {
    sendUnanswered("playtournament");
    host->commands().send(server::SLOTS_ZONE, "exitroom");
    speakAgain();
    seconds(40);
    EXPECT_THAT(server->sent, ElementsAre("playtournament", "exitroom"));
}

TEST_F(CommandEnd, WhatAPageShowsIsAskedUntilItIsAnsweredOrTheNextPageAsks) {
    sendUnanswered("getraceinfo", {{"mi", 1}});
    seconds(40);
    EXPECT_THAT(heard, IsEmpty());
    const auto newest = sendUnanswered("getraceinfo", {{"mi", 2}});
    server->sent.clear();
    speakAgain();
    seconds(40);
    EXPECT_THAT(server->sent, ElementsAre("getraceinfo"));
    EXPECT_EQ(server->last.request, newest.request);
    EXPECT_THAT(heard, testing::Contains("getraceinfo done"));
}

TEST_F(CommandEnd, ALateSpinShowsOnNoOtherSpinAndNoOtherScreen) {
    const auto late = sendUnanswered("spin");
    seconds(30.1);  // the reels end it by themselves
    EXPECT_THAT(heard, ElementsAre("UpdateUserInfoVariableMessage", "enter again", "getuserlevel done"));

    const auto left = sendUnanswered("spin");
    speakAgain();
    host->commands().send(server::SLOTS_ZONE, "playslots");
    seconds(0.1);
    heard.clear();
    for (const auto& spin : {late, left}) server->push(ScriptedServer::answerTo(spin));
    seconds(0.1);
    EXPECT_THAT(heard, ElementsAre("UpdateUserInfoVariableMessage", "UpdateUserInfoVariableMessage"));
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
