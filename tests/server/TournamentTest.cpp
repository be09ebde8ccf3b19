/*
 * Plays tournaments through the test client and checks the replies, the score and the account. The
 * fixture logs in and waits for a round to open; a test then enters, spins with forced outcomes
 * and lets time pass with `client.wait`, whose batches contain what the server sent meanwhile.
 * Messages are looked up by name and compared field by field. A test must enter before it spins,
 * because these spins use tournament credits. Chips change on entry and when the prize is paid.
 */
#include <gmock/gmock.h>

#include <limits>

#include "server/tournament/TournamentType.h"
#include "tests/server/Client.h"

namespace server {
namespace {

using testing::ElementsAre;

constexpr int MEGA = 1;
// COST is paid in chips from the account. CREDITS is the stock within the tournament, enough for
// 30000 / 1000 = 30 paid spins.
constexpr Chips COST = 5000, CREDITS = 30000, TOURNAMENT_BET = 1000;

// Grids of the farm machine, row by row: a line that wins 800 credits, and a bonus game without a line win.
const Json SMALL_WIN = {"3", "3", "3", "1", "2", "4", "5", "6", "7", "8", "7", "8", "0", "4", "6"};
// Differs from SMALL_WIN in the first three cells only.
const Json BONUS_ALONE = {"10", "10", "10", "1", "2", "4", "5", "6", "7", "8", "7", "8", "0", "4", "6"};

class TournamentTest : public testing::Test {
  protected:
    // The phase in which nobody can enter lasts 75 - 60 = 15 seconds, so steps of 5 seconds can't
    // skip it. The steps of 1 second then leave nearly the whole entry time to the test.
    TournamentTest() {
        client.request("login");
        // Players can enter a round for 60 of 75 seconds; waits for the start of a round.
        while (info()["pt"] != "4") client.wait(5);
        while (info()["pt"] == "4") client.wait(1);
    }

    Json info(int type = MEGA) {
        return fieldsOf(client.request("getraceinfo", {{"i", type}, {"mi", FARM}}), "getraceinfo");
    }
    // Fields in `more` are added to the parameters or replace them; {"n", room} asks for a certain
    // room.
    std::vector<Message> enter(const Json& more = Json::object()) {
        Json parameters = {{"i", MEGA}, {"mi", FARM}};
        parameters.update(more);
        return client.request("playtournament", parameters);
    }
    // Wraps the name in an array, the form in which the overload below also takes the symbols of a
    // whole grid.
    std::vector<Message> spin(const char* outcome) { return spin(Json::array({outcome})); }
    // The bet is per line: 1000 / 25 = 40 on each of 25 lines, so a paid spin costs
    // TOURNAMENT_BET.
    std::vector<Message> spin(const Json& outcome) {
        return client.request("spin", {{"b", TOURNAMENT_BET / 25}, {"l", 25}, {"hm", 1}, {"test", outcome}});
    }
    // Returns the score for these wins, with the awards for the levels that they reach.
    static Chips scoreOf(Chips won) {
        // Each entry is the total for all levels up to that one. For 25000 won, 25000 / 10000 = 2
        // selects 3000, which gives 28000. From 40000 on, the last entry applies.
        constexpr Chips LEVEL = 10 * TOURNAMENT_BET, AWARDS[] = {0, 1000, 3000, 7000, 15000};
        return won + AWARDS[std::min<Chips>(4, won / LEVEL)];
    }
    Json endMessageOf(const std::vector<Batch>& batches) {
        for (const Batch& batch : batches)
            if (Json event = fieldsOf(batch.messages, "SlotsCurrentGameEndMessage"); !event.is_null())
                return event;
        // Null tells the callers that the tournament didn't end within these batches.
        return nullptr;
    }

    // Returns the names of the entry messages. Equal names in a row, as of the ten players, count once.
    static std::vector<std::string> entryMessages(const std::vector<Message>& messages) {
        auto names = namesOf(messages);
        // Must be counted before equal neighbours are merged, which leaves a single "player".
        EXPECT_EQ(std::ranges::count(names, "player"), 10);
        names.erase(std::unique(names.begin(), names.end()), names.end());
        return names;
    }

    Client client;
};

// Follows one tournament from the entry to the history. The account may change twice only: by the
// cost at the entry and by the prize at the end.
TEST_F(TournamentTest, SpinsUseCreditsAndThePrizeIsPaidAtTheEnd) {
    Chips before = client.chips();
    EXPECT_THAT(entryMessages(enter()), ElementsAre("record", "chips", "player", "JoinRoomSucceedMessage",
                                                    "playtournament", "success"));
    EXPECT_EQ(client.chips(), before - COST);

    auto messages = spin("mega");
    EXPECT_THAT(namesOf(messages), ElementsAre("spin", "status", "success"));
    Json result = fieldsOf(messages, "spin"), status = fieldsOf(messages, "status");
    // The win isn't added to the remaining credits: 30000 - 1000 = 29000.
    EXPECT_EQ(number(result, "cp"), CREDITS - TOURNAMENT_BET);
    EXPECT_EQ(status["m"], result["cp"]);
    EXPECT_EQ(result["lj"][0], "1");  // a mega win reaches the first level
    // "w" of the status includes the award for the level, whereas "lw", compared below, is the sum
    // of the wins alone.
    EXPECT_GT(number(status, "w"), number(result, "w"));
    EXPECT_EQ(status["lw"], result["w"]);
    EXPECT_EQ(client.chips(), before - COST);

    // One second more than the duration, so that the end certainly falls into this wait.
    const Json end = endMessageOf(client.wait(tournament::DURATION_SECONDS + 1));
    ASSERT_TRUE(end.is_object());
    EXPECT_EQ(client.chips(), before - COST + end["prize"].get<Chips>());
    Json history = fieldsOf(client.request("getracehistory", {{"f", 0}}), "getracehistory")["l"];
    ASSERT_EQ(history.size(), 1U);
    EXPECT_EQ(number(history[0], "b"), end["prize"]);
    Json detail = fieldsOf(client.request("getracedetail", {{"i", history[0]["i"]}}), "getracedetail")["l"];
    EXPECT_EQ(detail.size(), 10U);
    Chips prizes = 0;
    for (const Json& place : detail) prizes += number(place, "b");
    // 10 * 5000 * 9 / 10 = 45000. Multiplying first keeps the integer division exact.
    EXPECT_EQ(prizes, 10 * COST * 9 / 10) << "the entry costs of all players, less 10 %";

    // The room can still be entered by its name after the end, and then reports the final wins.
    const Json late = fieldsOf(enter({{"n", end["roomName"]}}), "playtournament");
    EXPECT_GE(number(late, "lw"), number(status, "lw")) << "an unclaimed mystery jackpot is added at the end";
    EXPECT_EQ(late["l"].size(), 3U);
}

TEST_F(TournamentTest, FreeSpinAndBonusGameWinsCountAtOnce) {
    enter();
    spin("freespin");
    // This spin is already one of the free ones. Its status is the basis for the comparison with
    // the next win.
    Json before = fieldsOf(spin("none"), "status");
    auto win = spin("win");
    EXPECT_EQ(number(fieldsOf(win, "status"), "lw"),
              number(before, "lw") + number(fieldsOf(win, "spin"), "w"));
    Json status = fieldsOf(spin("bonus"), "status");
    EXPECT_EQ(number(status, "m"), CREDITS - TOURNAMENT_BET);  // only the first spin was paid
    // The bonus game takes three requests in this order; its win "b" is known when it is left.
    client.request("playgameb");
    client.request("betgameb");
    auto bonus = client.request("leavegameb");
    EXPECT_THAT(namesOf(bonus), ElementsAre("leavegameb", "status", "success"));
    EXPECT_EQ(number(fieldsOf(bonus, "status"), "w"),
              number(status, "w") + number(fieldsOf(bonus, "leavegameb"), "b"));
}

TEST_F(TournamentTest, RejoiningIsFree) {
    enter();
    client.request("exitroom");
    // Read after the first entry, so that a second charge would show up in the comparison below.
    Chips before = client.chips();
    Json open = info();
    EXPECT_EQ(open["pt"], "2");
    EXPECT_THAT(
        entryMessages(enter({{"n", open["n"]}})),
        ElementsAre("record", "chips", "player", "JoinRoomSucceedMessage", "playtournament", "success"));
    enter();  // names no room, as after a lost connection
    EXPECT_EQ(client.chips(), before);
    // An unknown room is refused instead of being replaced by another one, which would cost chips.
    EXPECT_THAT(namesOf(enter({{"n", "gone"}})), ElementsAre("JoinRoomFailedMessage", "refused 3001"));
}

// Leaves the room with games still pending and enters it again. The server must have played them
// by then and added their wins to the score.
TEST_F(TournamentTest, PendingGamesArePlayedOnReentry) {
    constexpr int CLASSIC = 74;  // machine whose free spins begin with a choice
    for (const int machine : {FARM, CLASSIC}) {
        const Json tournament = {{"i", MEGA}, {"mi", machine}};
        // Like info(), which always asks for the farm machine, but for the machine of this pass.
        const auto find = [&] { return fieldsOf(client.request("getraceinfo", tournament), "getraceinfo"); };
        while (find()["pt"] != "1") client.wait(5);
        // Both machines get the same total bet: 25 lines with 40 each, or 5 lines with 200 each.
        const int lines = machine == FARM ? 25 : 5;
        const auto play = [&](const char* outcome) {
            return fieldsOf(
                client.request("spin",
                               {{"b", TOURNAMENT_BET / lines}, {"l", lines}, {"hm", 1}, {"test", {outcome}}}),
                "status");
        };
        client.request("playtournament", tournament);
        // Both are null at first, so their "w" are equal and the loop runs at least once. It ends
        // as soon as a reentry has raised the score.
        Json left, found;
        constexpr int MAX_VISITS = 10;  // free spins may win nothing
        for (int visit = 0; visit < MAX_VISITS && found["w"] == left["w"]; ++visit) {
            if (machine == FARM) play("bonus");
            left = play("freespin");
            client.request("exitroom");

            Json again = tournament;
            again["n"] = find()["n"];
            found = fieldsOf(client.request("playtournament", again), "playtournament");
        }
        EXPECT_GT(number(found, "w"), number(left, "w")) << "the pending free spins are played on reentry";
        // "lw" is the sum of the wins; adding the awards for the levels must give "w".
        EXPECT_EQ(number(found, "w"), scoreOf(number(found, "lw")));
        EXPECT_EQ(number(play("none"), "m"), number(left, "m") - TOURNAMENT_BET)
            << "the free spins are over, so the next spin is paid";
    }
}

TEST_F(TournamentTest, UnclaimedMysteryJackpotIsPaidOnExit) {
    enter();
    Json mysteryJackpot;
    for (const Batch& batch : client.wait(90.5))
        if (const Json offer = fieldsOf(batch.messages, "mjackpot"); !offer.is_null()) mysteryJackpot = offer;
    ASSERT_FALSE(mysteryJackpot.is_null());
    client.request("exitroom");
    // No spin was made, so the wins can only come from the jackpot that was offered but not
    // claimed.
    EXPECT_GE(number(fieldsOf(enter({{"n", info()["n"]}}), "playtournament"), "lw"),
              number(mysteryJackpot, "j"));
}

// Brings the wins so close to a level that even the smallest jackpot reaches it: after eight wins
// of 800 they are 6400, and 6400 + 4000 = 10400 exceeds 10000.
TEST_F(TournamentTest, NextSpinReportsLevelsReachedByAMysteryJackpot) {
    constexpr Chips LEVEL = 10 * TOURNAMENT_BET, MIN_MYSTERY_JACKPOT = 4 * TOURNAMENT_BET;
    enter();
    Chips won = 0;
    while (won < LEVEL - MIN_MYSTERY_JACKPOT) won = number(fieldsOf(spin(SMALL_WIN), "status"), "lw");
    // If the small wins had reached the level themselves, the last check would prove nothing.
    ASSERT_LT(won, LEVEL);
    client.wait(90.5);
    client.request("claimjackpot", {{"m", 1}});
    // The spin wins nothing, so the level that it reports must come from the jackpot.
    EXPECT_EQ(fieldsOf(spin("none"), "spin")["lj"][0], "1");
}

TEST_F(TournamentTest, BonusGameAfterTheLastSpinStillAwardsLevels) {
    constexpr Chips LEVEL = 10 * TOURNAMENT_BET;
    const auto wonBy = [](const std::vector<Message>& messages) {
        return number(fieldsOf(messages, "status"), "lw");
    };
    enter();
    Chips won = 0;
    const Chips smallestBonus = TOURNAMENT_BET;
    // 29 spins, so that the bonus game comes with the 30th and last. 24 wins of 800 give 19200, at
    // least 19000; the remaining spins win nothing. Even the smallest bonus of 1000 then passes
    // the level at 20000.
    for (int i = 1; i < 30; ++i)
        won = wonBy(won < 2 * LEVEL - smallestBonus ? spin(SMALL_WIN) : spin("none"));
    spin(BONUS_ALONE);
    client.request("playgameb");
    client.request("betgameb");
    const auto bonus = client.request("leavegameb");
    EXPECT_FALSE(fieldsOf(bonus, "status")["lj"].empty()) << "no spin follows that could report the levels";
    const Chips all = wonBy(bonus);
    // Makes sure that the bonus game really reached a new level.
    ASSERT_LT(won / LEVEL, all / LEVEL);
    EXPECT_EQ(endMessageOf(client.wait(tournament::DURATION_SECONDS + 1))["score"], scoreOf(all));
}

TEST_F(TournamentTest, PendingGamesCountWhenTheTimeIsUp) {
    for (const char* outcome : {"bonus", "freespin"}) {
        while (info()["pt"] == "4") client.wait(1);
        enter();
        Json before;
        constexpr int TIMES = 5;  // eight free spins may win nothing
        for (int i = 0; i < TIMES; ++i) before = fieldsOf(spin(outcome), "status");
        const auto batches = client.wait(tournament::DURATION_SECONDS + 1);
        const Json end = endMessageOf(batches);
        EXPECT_GT(end["score"], number(before, "w")) << outcome;
        // Ends up as the last status that came during the wait, or stays at the one before it if
        // none came.
        Json ranking = before;
        for (const Batch& batch : batches)
            if (const Json status = fieldsOf(batch.messages, "status"); !status.is_null()) ranking = status;
        EXPECT_EQ(number(ranking, "w"), end["score"]) << "the ranking beside the reels has the final score";
        EXPECT_EQ(number(ranking, "o"), end["ranking"]);
    }
}

TEST_F(TournamentTest, SettingTheClockBackDoesNotProlongIt) {
    enter();
    // Each pass waits half of the duration less 10 seconds, 20 seconds less than the duration in
    // all. The 21 seconds after the loop therefore pass the end, however far the clock was set
    // back.
    for (const double back : {90, 86400}) {
        EXPECT_TRUE(endMessageOf(client.moveClock(-back)).is_null());
        EXPECT_TRUE(endMessageOf(client.wait(tournament::DURATION_SECONDS / 2.0 - 10)).is_null());
    }
    EXPECT_FALSE(endMessageOf(client.wait(21)).is_null());
}

// Uses no fixture, because this tournament starts on request and needs no open round.
TEST(TournamentClock, SettingTheClockForwardDoesNotShortenATournament) {
    Client client;
    client.request("login");
    client.request("playrace", {{"l", "race1"}});
    // Moves the clock on by an hour in every call, but only the waits may count: 10 seconds less
    // than the duration after the first call, 10 seconds more after the second. A finished
    // tournament is recognised by its entry in the history.
    const auto ends = [&](double seconds) {
        client.moveClock(3600);
        client.wait(seconds);
        return !fieldsOf(client.request("getracehistory"), "getracehistory")["l"].empty();
    };
    EXPECT_FALSE(ends(tournament::DURATION_SECONDS - 10));
    EXPECT_TRUE(ends(20));
}

TEST_F(TournamentTest, CostAndPrizesGrowWithTheLevel) {
    client.request("playslots", {{"mi", FARM}});
    while (client.server().account().level < 60) client.spin("levelup");
    const Json offers = fieldsOf(client.request("getracemachines", {{"i", MEGA}}), "getracemachines")["l"];
    EXPECT_EQ(number(offers[0], "c"), 10 * COST);
    const Json next = fieldsOf(client.request("checknew", {{"i", MEGA}, {"mi", FARM}}), "checknew");
    EXPECT_EQ(number(next, "p"), 10 * COST);
    while (info()["pt"] == "4") client.wait(1);
    // Read only now, because the spins up to level 60 changed the chips.
    const Chips before = client.chips();
    enter();
    EXPECT_EQ(client.chips(), before - 10 * COST);
    client.wait(tournament::DURATION_SECONDS + 1);
    Chips prizes = 0;
    const Json detail = fieldsOf(client.request("getracedetail", {{"i", 1}}), "getracedetail");
    for (const Json& place : detail["l"]) prizes += number(place, "b");
    // Ten players pay 50000 each; less 10 %, 450000 remain for the prizes.
    EXPECT_EQ(prizes, 10 * 10 * COST * 9 / 10);
}

TEST_F(TournamentTest, MachineWithoutTournamentsIsRefused) {
    // The same request works with the farm machine, so the refusals below are due to the machine
    // number.
    EXPECT_EQ(fieldsOf(client.request("checknew", {{"i", MEGA}, {"mi", FARM}}), "checknew")["in"], "1");
    for (const int machine : {4711, std::numeric_limits<int>::max()}) {
        EXPECT_TRUE(
            fieldsOf(client.request("checknew", {{"i", MEGA}, {"mi", machine}}), "success").is_null());
    }
}

TEST_F(TournamentTest, SitAndGoRoomStartsAtOnce) {
    EXPECT_THAT(entryMessages(client.request("playrace", {{"l", "race2"}})),
                ElementsAre("record", "chips", "player", "JoinRoomSucceedMessage", "playrace", "start",
                            "order", "status", "success"));
    EXPECT_THAT(namesOf(spin("win")), ElementsAre("spin", "status", "success"));
}

}  // namespace
}  // namespace server
