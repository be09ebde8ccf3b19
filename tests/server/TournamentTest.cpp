#include <gmock/gmock.h>

#include <limits>

#include "server/tournament/TournamentType.h"
#include "tests/server/Client.h"

namespace server {
namespace {

using testing::ElementsAre;

constexpr int MEGA = 1;
constexpr Chips COST = 5000, CREDITS = 30000, RACE_STAKE = 1000;

// Reels of the farm, row by row. One line wins 800 credits; a bonus game and no line.
const Json SMALL_WIN = {"3", "3", "3", "1", "2", "4", "5", "6", "7", "8", "7", "8", "0", "4", "6"};
const Json BONUS_ALONE = {"10", "10", "10", "1", "2", "4", "5", "6", "7", "8", "7", "8", "0", "4", "6"};

class Race : public testing::Test {
  protected:
    Race() {
        client.ask("login");
        // Rounds take players for 60 of 75 seconds; wait for the start of one.
        while (info()["pt"] != "4") client.wait(5);
        while (info()["pt"] == "4") client.wait(1);
    }

    Json info(int type = MEGA) {
        return fieldsOf(client.ask("getraceinfo", {{"i", type}, {"mi", FARM}}), "getraceinfo");
    }
    std::vector<Message> enter(Json more = Json::object()) {
        Json parameters = {{"i", MEGA}, {"mi", FARM}};
        parameters.update(more);
        return client.ask("playtournament", parameters);
    }
    std::vector<Message> spin(const char* outcome) { return spin(Json::array({outcome})); }
    std::vector<Message> spin(const Json& outcome) {
        return client.ask("spin", {{"b", RACE_STAKE / 25}, {"l", 25}, {"hm", 1}, {"test", outcome}});
    }
    // What has been won makes a score together with the awards for the levels that it has reached.
    static Chips scoreOf(Chips won) {
        constexpr Chips LEVEL = 10 * RACE_STAKE, AWARDS[] = {0, 1000, 3000, 7000, 15000};
        return won + AWARDS[std::min<Chips>(4, won / LEVEL)];
    }
    Json endOf(const std::vector<Batch>& batches) {
        for (const Batch& batch : batches)
            if (Json event = fieldsOf(batch.messages, "SlotsCurrentGameEndMessage"); !event.is_null())
                return event;
        return nullptr;
    }

    // Names of what comes on the way in; the players, who are as many everywhere, once.
    static std::vector<std::string> arrival(const std::vector<Message>& messages) {
        auto names = namesOf(messages);
        EXPECT_EQ(std::ranges::count(names, "player"), 10);
        names.erase(std::unique(names.begin(), names.end()), names.end());
        return names;
    }

    Client client;
};

TEST_F(Race, IsPlayedForCreditsAndScoreFromEntryToPrize) {
    Chips before = client.chips();
    EXPECT_THAT(arrival(enter()), ElementsAre("record", "chips", "player", "JoinRoomSucceedMessage",
                                              "playtournament", "success"));
    EXPECT_EQ(client.chips(), before - COST);

    auto messages = spin("mega");
    EXPECT_THAT(namesOf(messages), ElementsAre("spin", "status", "success"));
    Json result = fieldsOf(messages, "spin"), status = fieldsOf(messages, "status");
    EXPECT_EQ(number(result, "cp"), CREDITS - RACE_STAKE);
    EXPECT_EQ(status["m"], result["cp"]);
    EXPECT_EQ(result["lj"][0], "1");  // a mega win passes the first level
    EXPECT_GT(number(status, "w"), number(result, "w"));
    EXPECT_EQ(status["lw"], result["w"]);
    EXPECT_EQ(client.chips(), before - COST);

    const Json end = endOf(client.wait(race::LENGTH + 1));
    ASSERT_TRUE(end.is_object());
    EXPECT_EQ(client.chips(), before - COST + end["prize"].get<Chips>());
    Json history = fieldsOf(client.ask("getracehistory", {{"f", 0}}), "getracehistory")["l"];
    ASSERT_EQ(history.size(), 1U);
    EXPECT_EQ(number(history[0], "b"), end["prize"]);
    Json detail = fieldsOf(client.ask("getracedetail", {{"i", history[0]["i"]}}), "getracedetail")["l"];
    EXPECT_EQ(detail.size(), 10U);
    Chips prizes = 0;
    for (const Json& place : detail) prizes += number(place, "b");
    EXPECT_EQ(prizes, 10 * COST * 9 / 10) << "what all have paid, less the share of the house";

    const Json late = fieldsOf(enter({{"n", end["roomName"]}}), "playtournament");
    EXPECT_GE(number(late, "lw"), number(status, "lw")) << "his gems have burst";
    EXPECT_EQ(late["l"].size(), 3U);
}

TEST_F(Race, FreeSpinsAndBonusGamesEnterTheScoreAtOnce) {
    enter();
    spin("freespin");
    Json before = fieldsOf(spin("none"), "status");
    auto win = spin("win");
    EXPECT_EQ(number(fieldsOf(win, "status"), "lw"),
              number(before, "lw") + number(fieldsOf(win, "spin"), "w"));
    Json status = fieldsOf(spin("bonus"), "status");
    EXPECT_EQ(number(status, "m"), CREDITS - RACE_STAKE);  // only the first spin was paid
    client.ask("playgameb");
    client.ask("betgameb");
    auto bonus = client.ask("leavegameb");
    EXPECT_THAT(namesOf(bonus), ElementsAre("leavegameb", "status", "success"));
    EXPECT_EQ(number(fieldsOf(bonus, "status"), "w"),
              number(status, "w") + number(fieldsOf(bonus, "leavegameb"), "b"));
}

TEST_F(Race, AnOpenGameIsRejoinedForNothing) {
    enter();
    client.ask("exitroom");
    Chips before = client.chips();
    Json open = info();
    EXPECT_EQ(open["pt"], "2");
    EXPECT_THAT(
        arrival(enter({{"n", open["n"]}})),
        ElementsAre("record", "chips", "player", "JoinRoomSucceedMessage", "playtournament", "success"));
    enter();  // as after a lost connection, when he has not learnt its room
    EXPECT_EQ(client.chips(), before);
    EXPECT_THAT(namesOf(enter({{"n", "gone"}})), ElementsAre("JoinRoomFailedMessage", "refused 3001"));
}

TEST_F(Race, WhatWasLeftWaitingIsNotLost) {
    constexpr int CLASSIC = 74;  // its free spins begin with a choice
    for (const int machine : {FARM, CLASSIC}) {
        const Json tournament = {{"i", MEGA}, {"mi", machine}};
        const auto find = [&] { return fieldsOf(client.ask("getraceinfo", tournament), "getraceinfo"); };
        while (find()["pt"] != "1") client.wait(5);
        const int lines = machine == FARM ? 25 : 5;
        const auto play = [&](const char* outcome) {
            return fieldsOf(
                client.ask("spin", {{"b", RACE_STAKE / lines}, {"l", lines}, {"hm", 1}, {"test", {outcome}}}),
                "status");
        };
        client.ask("playtournament", tournament);
        Json left, found;
        constexpr int MAX_VISITS = 10;  // free spins may win nothing
        for (int visit = 0; visit < MAX_VISITS && found["w"] == left["w"]; ++visit) {
            if (machine == FARM) play("bonus");
            left = play("freespin");
            client.ask("exitroom");

            Json again = tournament;
            again["n"] = find()["n"];
            found = fieldsOf(client.ask("playtournament", again), "playtournament");
        }
        EXPECT_GT(number(found, "w"), number(left, "w")) << "his free spins are played";
        EXPECT_EQ(number(found, "w"), scoreOf(number(found, "lw")));
        EXPECT_EQ(number(play("none"), "m"), number(left, "m") - RACE_STAKE) << "and over";
    }
}

TEST_F(Race, AMysteryBallThatFallsAsThePlayerLeavesIsHis) {
    enter();
    Json ball;
    for (const Batch& batch : client.wait(90.5))
        if (const Json news = fieldsOf(batch.messages, "mjackpot"); !news.is_null()) ball = news;
    ASSERT_FALSE(ball.is_null());
    client.ask("exitroom");
    EXPECT_GE(number(fieldsOf(enter({{"n", info()["n"]}}), "playtournament"), "lw"), number(ball, "j"));
}

TEST_F(Race, TheNextSpinTellsOfALevelThatAMysteryBallHasReached) {
    constexpr Chips LEVEL = 10 * RACE_STAKE, SMALLEST_BALL = 4 * RACE_STAKE;
    enter();
    Chips won = 0;
    while (won < LEVEL - SMALLEST_BALL) won = number(fieldsOf(spin(SMALL_WIN), "status"), "lw");
    ASSERT_LT(won, LEVEL);
    client.wait(90.5);
    client.ask("claimjackpot", {{"m", 1}});
    EXPECT_EQ(fieldsOf(spin("none"), "spin")["lj"][0], "1");
}

TEST_F(Race, ALevelReachedByABonusGameAfterTheLastSpinIsAwarded) {
    constexpr Chips LEVEL = 10 * RACE_STAKE;
    const auto wonBy = [](const std::vector<Message>& messages) {
        return number(fieldsOf(messages, "status"), "lw");
    };
    enter();
    Chips won = 0;
    const Chips smallestBonus = RACE_STAKE;
    for (int i = 1; i < 30; ++i)
        won = wonBy(won < 2 * LEVEL - smallestBonus ? spin(SMALL_WIN) : spin("none"));
    spin(BONUS_ALONE);
    client.ask("playgameb");
    client.ask("betgameb");
    const auto bonus = client.ask("leavegameb");
    EXPECT_FALSE(fieldsOf(bonus, "status")["lj"].empty()) << "no spin will tell of it";
    const Chips all = wonBy(bonus);
    ASSERT_LT(won / LEVEL, all / LEVEL);
    EXPECT_EQ(endOf(client.wait(race::LENGTH + 1))["score"], scoreOf(all));
}

TEST_F(Race, FreeSpinsAndBonusGamesThatTheEndOvertakesCount) {
    for (const char* outcome : {"bonus", "freespin"}) {
        while (info()["pt"] == "4") client.wait(1);
        enter();
        Json before;
        constexpr int TIMES = 5;  // eight free spins may win nothing
        for (int i = 0; i < TIMES; ++i) before = fieldsOf(spin(outcome), "status");
        const auto batches = client.wait(race::LENGTH + 1);
        const Json end = endOf(batches);
        EXPECT_GT(end["score"], number(before, "w")) << outcome;
        Json ranking = before;
        for (const Batch& batch : batches)
            if (const Json status = fieldsOf(batch.messages, "status"); !status.is_null()) ranking = status;
        EXPECT_EQ(number(ranking, "w"), end["score"]) << "the players beside the reels show it too";
        EXPECT_EQ(number(ranking, "o"), end["ranking"]);
    }
}

TEST_F(Race, LastsAsLongWhenSomebodySetsTheClockBack) {
    enter();
    for (const double back : {90, 86400}) {
        EXPECT_TRUE(endOf(client.setClock(-back)).is_null());
        EXPECT_TRUE(endOf(client.wait(race::LENGTH / 2 - 10)).is_null());
    }
    EXPECT_FALSE(endOf(client.wait(21)).is_null());
}

TEST(RaceClock, PutForwardTakesNoTimeFromARace) {
    Client client;
    client.ask("login");
    client.ask("playrace", {{"l", "race1"}});
    const auto ends = [&](double seconds) {
        client.setClock(3600);
        client.wait(seconds);
        return !fieldsOf(client.ask("getracehistory"), "getracehistory")["l"].empty();
    };
    EXPECT_FALSE(ends(race::LENGTH - 10));
    EXPECT_TRUE(ends(20));
}

TEST_F(Race, CostAndPrizesGrowWithTheLevel) {
    client.ask("playslots", {{"mi", FARM}});
    while (client.server().account().level < 60) client.spin("levelup");
    const Json offers = fieldsOf(client.ask("getracemachines", {{"i", MEGA}}), "getracemachines")["l"];
    EXPECT_EQ(number(offers[0], "c"), 10 * COST);
    const Json next = fieldsOf(client.ask("checknew", {{"i", MEGA}, {"mi", FARM}}), "checknew");
    EXPECT_EQ(number(next, "p"), 10 * COST);
    while (info()["pt"] == "4") client.wait(1);
    const Chips before = client.chips();
    enter();
    EXPECT_EQ(client.chips(), before - 10 * COST);
    client.wait(race::LENGTH + 1);
    Chips prizes = 0;
    const Json detail = fieldsOf(client.ask("getracedetail", {{"i", 1}}), "getracedetail");
    for (const Json& place : detail["l"]) prizes += number(place, "b");
    EXPECT_EQ(prizes, 10 * 10 * COST * 9 / 10);
}

TEST_F(Race, AMachineWithoutRacesIsRefused) {
    EXPECT_EQ(fieldsOf(client.ask("checknew", {{"i", MEGA}, {"mi", FARM}}), "checknew")["in"], "1");
    for (const int machine : {4711, std::numeric_limits<int>::max()}) {
        EXPECT_TRUE(fieldsOf(client.ask("checknew", {{"i", MEGA}, {"mi", machine}}), "success").is_null());
    }
}

TEST_F(Race, TheOldSitAndGoRoomStartsAtOnce) {
    EXPECT_THAT(arrival(client.ask("playrace", {{"l", "race2"}})),
                ElementsAre("record", "chips", "player", "JoinRoomSucceedMessage", "playrace", "start",
                            "order", "status", "success"));
    EXPECT_THAT(namesOf(spin("win")), ElementsAre("spin", "status", "success"));
}

}  // namespace
}  // namespace server
