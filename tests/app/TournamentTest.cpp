// Tests of tournaments, from the lobby's poster to the history.
#include <gmock/gmock.h>

#include <iostream>

#include "Common/GameUtil.h"
#include "Common/Messages.h"
#include "Common/SceneArgs.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Test/SitAndGoRoom.h"
#include "Slots/App/View/Tournament/PrizePreview.h"
#include "Slots/App/View/Tournament/SlotsTournamentCompletedRemind.h"
#include "Slots/App/View/Tournament/SlotsTournamentTypeListView.h"
#include "app/Soak.h"
#include "app/StateReport.h"
#include "engine/base/Log.h"
#include "host/HostEvents.h"
#include "host/session/SessionManager.h"
#include "server/tournament/TournamentType.h"
#include "tests/app/NodeSearch.h"
#include "tests/app/SavedPlayer.h"
#include "tests/app/ScriptSteps.h"

namespace app {
namespace {

using testing::Contains;
using testing::ElementsAre;
using testing::IsEmpty;
using Json = nlohmann::ordered_json;

constexpr int ENTRY_COST = 5000, CREDITS = 30000, TOTAL_BET = 1000;
// Time until every tournament has ended.
constexpr int MAX_TOURNAMENT_SECONDS = server::tournament::DURATION_SECONDS + 10;
constexpr double PAGE_SECONDS = 0.3;  // until a page is open

struct TournamentTest : testing::Test {
    explicit TournamentTest(const Options& options = headlessOptions("")) : game(options, true) {
        engine::Log::reset();
        game.play(5);
    }
    void TearDown() override { EXPECT_EQ(engine::Log::errorCount(), 0); }

    Json state() { return stateReport(game); }
    bool isOpen(const std::string& name) { return findTappableByName(game, name) != nullptr; }
    void tap(const std::string& name, double wait = 2) {
        script.step("tap @" + name);
        game.play(wait);
        game.engine().drawFrame();
    }
    void injectFault(const std::string& fault) { script.step("fault " + fault); }

    void openPage(const std::string& machine = "casinofarm") {
        game.play(5);
        tap("tournament1");
        const std::string row = "race_" + machine;
        for (int i = 0; i < 60 && !isOpen(row); ++i) {
            script.step("drag 500 200 500 350 1");
            game.play(1);
        }
        tap(row);
    }
    // Waits for the next round, and enters its tournament.
    void enter() {
        openPage();
        game.play(40);
        tap("begin", 8);
    }
    // Spins until the credits have dropped to `rest`. Each spin adds 1000 to the score until `score` is
    // reached, and nothing afterwards.
    void spendCreditsDownTo(int rest, int score = 0) {
        const std::string WIN = "3 3 3 1 2 4 5 6 7 8 7 8 0 4 6";
        for (int tenth = 0; tenth < 2600 && state()["credits"] > rest; ++tenth) {
            const auto race = game.application().server().tournamentAccount();
            script.step("force " + (race && race->score < score ? WIN : "none"));
            if (isOpen("spin")) script.step("tap @spin");
            game.play(0.1);
        }
        game.play(5);
        ASSERT_EQ(state()["credits"], rest);
    }
    void spin(const std::string& outcome, double wait) {
        script.step("force " + outcome);
        tap("spin", wait);
    }

    Game game;
    ScriptedPlay script{game, std::cout};
};

TEST_F(TournamentTest, PreviewedPrizesArePaid) {
    openPage();  // waits until the server has sent all kinds of tournaments
    for (const server::TournamentType& type : server::tournament::types()) {
        const auto* race = slots::gameData().getTournamentLevelInfo(type.id);
        ASSERT_TRUE(race) << type.name;
        slots::TournamentMachine machine;
        machine.raceCost = type.cost;
        std::vector<slots::Chips> promised(server::tournament::PLAYERS, 0);
        for (const auto& prize : slots::previewPrizes(machine, *race))
            promised.at(static_cast<std::size_t>(prize.rank) - 1) = prize.chips;
        EXPECT_EQ(promised, type.prizes(type.cost)) << type.name;
    }
}

struct RenderedTournamentTest : TournamentTest {
    RenderedTournamentTest() : TournamentTest(renderedOptions("")) {}

    void watch(int seconds) {
        for (int second = 0; second < seconds; ++second) {
            game.play(1);
            game.engine().drawFrame();
        }
    }
};

TEST_F(RenderedTournamentTest, PlaysFromTheListToTheHistory) {
    const auto before = state()["chips"].get<int>();
    enter();
    EXPECT_EQ(state()["room"], "casinofarm");
    EXPECT_EQ(state()["chips"], before - ENTRY_COST);
    spin("big", 25);
    EXPECT_EQ(state()["credits"], CREDITS - TOTAL_BET);
    EXPECT_GT(state()["score"], 10 * TOTAL_BET);
    EXPECT_EQ(state()["chips"], before - ENTRY_COST);

    const auto score = state()["score"];
    ASSERT_TRUE(playUntil(game, MAX_TOURNAMENT_SECONDS, [&] { return isOpen("mysteryBall"); }));
    tap("mysteryBall", 0);
    watch(8);
    EXPECT_GT(state()["score"], score);

    watch(MAX_TOURNAMENT_SECONDS);
    EXPECT_THAT(state()["touchable"], ElementsAre("lobby", "slots", "tourneys"));
    const auto prize = state()["chips"].get<int>() - (before - ENTRY_COST);
    EXPECT_THAT(prize, testing::AnyOf(0, 22500, 13500, 9000));
    tap("tourneys", 8);
    EXPECT_EQ(state()["scene"], "SlotsSmallHallScene");
    if (!isOpen("history")) tap("tournament1");
    tap("history");
    tap("entry1");
    EXPECT_THAT(state()["popups"], Contains("SlotsTournamentHistoryDetailView"));
}

// The total bet of this machine is higher than its number of reels suggests.
TEST_F(TournamentTest, TownChargesItsTotalBetAtOnce) {
    for (auto& machine : slots::gameData().machineList) machine.isUnlock = true;
    openPage("slotTown");
    game.play(20);  // until its pictures have been downloaded
    tap("race_slotTown", 40);
    tap("begin", 8);
    ASSERT_EQ(state()["room"], "slotTown");
    const auto credits = state()["credits"].get<int>();
    spin("none", 0.1);
    const auto creditsAfterSpin = state()["credits"].get<int>();
    EXPECT_LT(creditsAfterSpin, credits);
    game.play(15);
    EXPECT_EQ(state()["credits"], creditsAfterSpin);
}

TEST_F(TournamentTest, SitAndGoRoomWaitsForPlayers) {
    slots::enterSitAndGoRoom(2);
    game.play(1);
    EXPECT_EQ(state()["room"], "tournament");
    EXPECT_FALSE(isOpen("spin"));
    game.play(5);
    spin("big", 25);
    EXPECT_GT(state()["score"], 10 * TOTAL_BET);
    tap("exit", 8);  // leaves without confirmation
    EXPECT_EQ(state()["scene"], "SlotsSmallHallScene");
}

TEST_F(TournamentTest, SpinButtonIsDisabledUntilTheLoadingOverlayIsGone) {
    openPage();
    game.play(40);
    tap("begin", 0);
    ASSERT_TRUE(playUntil(game, 8, [&] { return state()["canPlay"] == true; }));
    EXPECT_TRUE(isOpen("spin"));
}

TEST_F(TournamentTest, SpinButtonIsDisabledBeforeFreeSpins) {
    enter();
    spin("freespin", 8);
    EXPECT_THAT(state()["waitsFor"], Contains("FreeSpinStart"));
    EXPECT_FALSE(isOpen("spin"));
}

TEST_F(TournamentTest, FreeSpinsWonWithTheLastCreditsCountAfterReconnect) {
    enter();
    spendCreditsDownTo(TOTAL_BET);
    spin("freespin", 1);
    ASSERT_TRUE(playUntil(game, 60, [&] { return isOpen("start"); }));
    tap("start");
    constexpr int MIN_FREE_SPINS = 30;  // fewer may win nothing
    ASSERT_TRUE(playUntil(game, 100, {"freespin"}, [&] { return state()["freeSpins"] >= MIN_FREE_SPINS; }));
    const auto score = game.application().server().tournamentAccount()->score;
    injectFault("cut 3");
    game.play(20);
    EXPECT_GT(state()["score"], score);
    EXPECT_TRUE(isOpen("newGame"));
}

// The mystery ball bursts during the last spin. Its amount raises the score to the first level jackpot, but
// no later spin response can report that jackpot.
TEST_F(TournamentTest, LevelJackpotReachedAfterTheLastSpinIsShown) {
    const auto isGemShown = [this] {
        return isNodeShown(*game.engine().director().runningScene(), "Slots_effect_gem1boom1.png");
    };
    enter();
    spendCreditsDownTo(TOTAL_BET, 6 * TOTAL_BET);
    ASSERT_TRUE(playUntil(game, 60, [&] { return isOpen("mysteryBall"); }));
    ASSERT_TRUE(isGemShown()) << state();
    tap("mysteryBall", 0.5);
    spin("none", 25);
    EXPECT_TRUE(isOpen("newGame")) << state();
    EXPECT_FALSE(isGemShown());
}

TEST_F(TournamentTest, NewGameCanBeBoughtWithoutCredits) {
    enter();
    spendCreditsDownTo(0);
    ASSERT_TRUE(isOpen("newGame"));
    EXPECT_LT(state()["credits"], TOTAL_BET);
    const auto before = state()["chips"].get<int>();
    injectFault("refused checknew");
    tap("newGame");
    tap("tipOk");
    const auto isPaid = [&] { return state()["chips"] != before; };
    for (int i = 0; i < 60 && !isPaid(); ++i) {  // until the next round begins
        tap("newGame");
        if (isOpen("tipOk")) tap("tipOk");
        game.play(5);
    }
    ASSERT_TRUE(isPaid());
    game.play(8);
    EXPECT_EQ(state()["chips"], before - ENTRY_COST);
    EXPECT_EQ(state()["credits"], CREDITS);
    EXPECT_EQ(state()["score"], 0);
    EXPECT_TRUE(isOpen("spin")) << state().dump();
}

struct SmallTournamentTest : TournamentTest {
    SmallTournamentTest() : TournamentTest(small()) {}

    static Options small() {
        Options options = headlessOptions("");
        options.window = {960, 640};
        return options;
    }
};

TEST_F(SmallTournamentTest, RepeatedTapsAtTheEndNeitherPayNorLeave) {
    enter();
    spendCreditsDownTo(TOTAL_BET);
    const auto paid = state()["chips"];
    script.step("force none");
    for (int taps = 0; taps < MAX_TOURNAMENT_SECONDS * 3; ++taps) {
        script.step("tap 855 44");  // the spin button
        game.play(0.3);
    }
    game.play(1);
    EXPECT_TRUE(isOpen("tourneys")) << state();
    EXPECT_EQ(state()["chips"], paid);
    EXPECT_EQ(state()["room"], "casinofarm");
}

TEST_F(TournamentTest, LeftGameCanBeContinued) {
    enter();
    spin("big", 25);
    const Json left = state();
    script.step("key back");
    game.play(8);
    for (int page = 0; page < 4 && !isOpen("tournament1"); ++page) {
        script.step("drag 200 300 900 300 0.3");
        game.play(1);
    }
    tap("tournament1");
    tap("race_casinofarm");
    tap("begin", 8);
    EXPECT_EQ(state()["score"], left["score"]);
    EXPECT_EQ(state()["credits"], left["credits"]);
    EXPECT_EQ(state()["chips"], left["chips"]);
}

TEST_F(TournamentTest, EndedTournamentLosesItsInGameMark) {
    const auto isMarked = [this] {
        return isNodeShown(*game.engine().director().runningScene(), "Slots_tournament_icon_ingame.png");
    };
    enter();
    tap("exit");
    tap("leave", 8);
    tap("tournament1");
    EXPECT_TRUE(isMarked());
    EXPECT_TRUE(playUntil(game, MAX_TOURNAMENT_SECONDS, [&] { return !isMarked(); }));
}

TEST_F(TournamentTest, QuickTabChangesShowTheRightMachines) {
    game.play(5);
    tap("tournament1", PAGE_SECONDS);
    tap("tab3", 0);
    tap("tab2", 2);
    const auto isPriceShown = [this](const char* price) {
        return isNodeShown(*game.engine().director().runningScene(), price);
    };
    EXPECT_TRUE(isPriceShown("$20,000"));
    tap("tab3", 0);
    tap("tab1");
    EXPECT_TRUE(isPriceShown("$5,000")) << "a list that arrives late belongs to the tab that requested it";
    tap("tab3");
    EXPECT_TRUE(isPriceShown("$10,000"));
}

TEST_F(TournamentTest, PagesResendLostRequests) {
    game.play(5);
    injectFault("lost getracemachines");
    tap("tournament1", 40);
    EXPECT_TRUE(isOpen("race_casinofarm"));
    injectFault("lost getraceinfo");
    tap("race_casinofarm", 40);
    EXPECT_TRUE(isOpen("begin"));
}

struct FewChipsTournamentTest : SavedPlayer, TournamentTest {
    FewChipsTournamentTest() : SavedPlayer(Json{{"chips", ENTRY_COST - 1}}), TournamentTest(options("")) {}
};

TEST_F(FewChipsTournamentTest, ShowsTheNeededEntryFee) {
    openPage();
    game.play(40);
    tap("begin");
    EXPECT_THAT(state()["popups"], Contains("SlotsChipNeeded"));
    tap("close");
    EXPECT_TRUE(isOpen("begin"));
    EXPECT_EQ(state()["chips"], ENTRY_COST - 1);
}

struct LastChipsTest : SavedPlayer, TournamentTest {
    LastChipsTest() : SavedPlayer(Json{{"chips", ENTRY_COST}}), TournamentTest(options("")) {}
};

TEST_F(LastChipsTest, PaidSitAndGoGameCanBeReentered) {
    for (int visit = 0; visit < 2; ++visit) {
        slots::enterSitAndGoRoom(1);
        game.play(8);
        EXPECT_EQ(state()["room"], "tournament");
        tap("exit", 8);
    }
    EXPECT_EQ(state()["chips"], 0);
}

// These pages are reachable only from the developer menu.
TEST_F(TournamentTest, PagesOfTheDeveloperMenuOpenAndClose) {
    game.play(5);
    const auto lobby = game.engine().director().runningScene();
    lobby->add(engine::create<slots::SlotsTournamentTypeListView>(*lobby), 999);
    game.play(PAGE_SECONDS);
    tap("type4");
    EXPECT_TRUE(isOpen("level1"));
    const host::SlotsCurrentGameEndMessage end{4711, "", "Mega", 1234567, 12, 22500};
    lobby->add(engine::create<slots::SlotsTournamentCompletedRemind>(end, "Gone", ""), 100'000);
    game.play(PAGE_SECONDS);
    tap("close");
    tap("level1");
    EXPECT_TRUE(isOpen("tournament1")) << "choosing a level only closes the page";
}

// The tournament ends while auto spin is on or a page is open.
struct TournamentEndTest : TournamentTest, testing::WithParamInterface<const char*> {};

TEST_P(TournamentEndTest, EndPageCoversEveryOpenPage) {
    enter();
    const std::string open = GetParam();
    if (open == "autoSpin" || open == "rules" || open == "exit") {
        tap(open);
    } else {
        spin(open, 20);
        if (open == "freespin") tap("start");
    }
    game.play(MAX_TOURNAMENT_SECONDS);
    slots::post(slots::SlotsTournamentGetMJackpotMessage{1, 500});  // a late message after the end
    game.play(1);
    EXPECT_THAT(state()["touchable"], ElementsAre("lobby", "slots", "tourneys"));
    EXPECT_THAT(state()["waitsFor"], IsEmpty());
    EXPECT_FALSE(state()["spinning"]);
    EXPECT_EQ(state()["popups"], Json{"SlotsTournamentTimeOver"});
    EXPECT_TRUE(state()["music"]);
    tap("slots", 8);
    EXPECT_EQ(state()["scene"], "SlotsSmallHallScene");
}
INSTANTIATE_TEST_SUITE_P(All, TournamentEndTest,
                         testing::Values("autoSpin", "rules", "exit", "freespin", "bonus"),
                         [](const auto& open) { return std::string(open.param); });

TEST_F(TournamentTest, ResultAfterTheEndIsIgnored) {
    enter();
    spin("freespin", 20);
    tap("start", 0);
    script.step("force bonus");
    injectFault("lost spin");
    ASSERT_TRUE(playUntil(game, 5, [&] { return state()["freeSpins"] == 7; }));
    host::events().post(host::SlotsCurrentGameEndMessage{});
    game.play(8);
    EXPECT_FALSE(state()["spinning"]);
    EXPECT_EQ(state()["popups"], Json{"SlotsTournamentTimeOver"});
    EXPECT_TRUE(isNodeShown(*game.engine().director().runningScene(), "00:00"))
        << "the remaining time must be 0";
}

TEST_F(TournamentTest, LostEndMessageIsResent) {
    enter();
    injectFault("lost SlotsCurrentGameEndMessage");
    game.play(MAX_TOURNAMENT_SECONDS);
    EXPECT_THAT(state()["touchable"], ElementsAre("lobby", "slots", "tourneys"));
}

// Server errors on entry: the player must get into the tournament or back to the lobby, and pay once.
struct TournamentFaultTest : TournamentTest, testing::WithParamInterface<const char*> {};

TEST_P(TournamentFaultTest, PlayerEntersAndPaysOnce) {
    openPage();
    game.play(40);
    const auto before = state()["chips"].get<int>();
    injectFault(GetParam());
    tap("begin", 60);
    if (isOpen("tipOk")) tap("tipOk", 8);
    if (state()["room"] == "") {  // back in the lobby, from which the player enters again
        tap("tournament1");
        tap("race_casinofarm");
        tap("begin", 8);
    }
    EXPECT_EQ(state()["chips"], before - ENTRY_COST);
    spin("win", 15);
    EXPECT_EQ(state()["credits"], CREDITS - TOTAL_BET);
}
INSTANTIATE_TEST_SUITE_P(All, TournamentFaultTest,
                         testing::Values("late playtournament 5", "lost playtournament",
                                         "refused playtournament", "repeated playtournament"),
                         [](const auto& fault) { return std::string(fault.param).substr(0, 4); });

// The tournament ends during a disconnect. The returning player must not start and pay for the next one.
TEST_F(TournamentTest, TournamentEndedDuringADisconnectIsOver) {
    const auto reconnectAfterEnd = [this] {
        const auto paid = state()["chips"].get<int>();
        const auto credits = state()["credits"].get<int>();
        ASSERT_EQ(state()["scene"], "SlotsGameScene");
        game.application().server().injectFault(
            {server::Fault::Kind::ConnectionLost, "", 1, MAX_TOURNAMENT_SECONDS + 60});
        game.play(MAX_TOURNAMENT_SECONDS + 80);
        EXPECT_GE(state()["chips"], paid);
        EXPECT_EQ(state()["credits"], credits);
        tap("tourneys", 8);  // on the page that shows the result
        EXPECT_EQ(state()["scene"], "SlotsSmallHallScene");
    };
    enter();
    reconnectAfterEnd();
    slots::enterSitAndGoRoom(1);
    game.play(10);
    reconnectAfterEnd();
}

struct TournamentSoakTest : testing::TestWithParam<std::string> {};

TEST_P(TournamentSoakTest, RandomPlayWithServerFaultsFindsNoError) {
    const SoakResult result = soak({.room = GetParam(), .spins = 20, .faults = true, .tournament = true});
    EXPECT_TRUE(result.isClean()) << "errors " << result.errors << ", stuck " << result.stuck
                                  << ", mismatches " << result.mismatches;
    EXPECT_GE(result.spins, 20) << "fewer spins than requested were played";
}
INSTANTIATE_TEST_SUITE_P(Rooms, TournamentSoakTest, testing::ValuesIn(tournamentRooms()),
                         [](const auto& room) { return room.param; });

}  // namespace
}  // namespace app
