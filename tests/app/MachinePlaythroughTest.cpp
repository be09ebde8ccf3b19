// Tests of visits to machines.
#include <gmock/gmock.h>

#include <array>
#include <iostream>
#include <map>
#include <set>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsItemSprite.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Public/SlotsJackpotTicker.h"
#include "Slots/App/View/Sticky/SlotsStickyStateManager.h"
#include "app/Soak.h"
#include "app/StateReport.h"
#include "engine/base/Log.h"
#include "engine/skeleton/Skeleton.h"
#include "host/HostEvents.h"
#include "server/machine/Catalogue.h"
#include "tests/app/MachinePlaythrough.h"
#include "tests/app/SavedPlayer.h"
#include "tests/app/ScriptSteps.h"

namespace app {
namespace {

// Plays every machine of the catalogue that is open, so that new machines are covered automatically.
struct EveryRoomPlaythroughTest : MachinePlaythroughTest, testing::WithParamInterface<std::string> {
    // GetParam() is static in GoogleTest, so it can be used here although the parameter base is
    // constructed after MachinePlaythroughTest. Derived fixtures pass other options to replace the
    // headless default.
    explicit EveryRoomPlaythroughTest(const Options& options = headlessOptions(GetParam()))
        : MachinePlaythroughTest(options) {}
};
struct RenderedPlaythroughTest : EveryRoomPlaythroughTest {
    RenderedPlaythroughTest() : EveryRoomPlaythroughTest(app::renderedOptions(GetParam())) {}
};

// Each spin() forces one outcome and returns once the next spin could start, so its checks of
// chips, counters and reels run after every feature. The last call, leave(), also expects an empty
// error log, which covers the whole visit because the fixture reset the log at its start.
TEST_P(RenderedPlaythroughTest, EveryFeatureCompletesAndPaysWhatItShows) {
    // Held as a copy, because the catalogue is a temporary that ends with this statement.
    const server::Machine machine = *server::Catalogue(ASSETS_FOLDER).find(GetParam());
    // Comes before playUntilIdle(), because tapPage() skips the recorded names. Otherwise it could
    // tap the machine's own buttons while looking for a way through a page.
    recordScreenNodes();
    playUntilIdle();
    for (const char* outcome : {"win", "big"}) spin(outcome);
    const auto nodesOnScreen = [] { return slots::state().gameView.lock()->children().size(); };
    // Counted after the two winning spins, so that nodes such spins leave on the view are not
    // taken for leftovers of the free spins. Only direct children of the view count.
    const auto before = nodesOnScreen();
    spin("freespin");
    EXPECT_EQ(nodesOnScreen(), before) << "nodes of the free spins were not removed";
    spin("levelup");

    std::set<int> games(machine.bonusGames.begin(), machine.bonusGames.end());
    // Which bonus game comes up isn't chosen here, so the test spins until each listed type has
    // been seen, at most 40 times. A repeated type erases nothing. With types {1, 2} and games 1,
    // 1, 2, the set empties after the third spin. A machine without bonus games skips the loop and
    // passes.
    for (int i = 0; i < 40 && !games.empty(); ++i) {
        spin("bonus");
        games.erase(slots::state().bonusGame().bonusGameType);
    }
    EXPECT_THAT(games, testing::IsEmpty());

    if (!machine.jackpotStarts.empty()) {
        step("tap @maxBet");
        // playUntilIdle() only adds to this set, so without clearing it a page from an earlier
        // spin could satisfy the check below.
        seenPopups.clear();
        spin("jackpot");
        EXPECT_THAT(seenPopups, testing::Contains("SlotsJackpotWinWidget"));
        // Checks that exactly the winning lines have a number of winning symbols.
        const auto& model = slots::state();
        for (int line = 1; line <= model.getLineCount(); ++line) {
            // Comparing the two conditions catches both mistakes: a winning line without counted
            // symbols, and a losing line that has some. Lines are numbered from 1.
            EXPECT_EQ(model.lineResults.getLineIsWin(line), model.lineResults.getLineElementCount(line) > 0)
                << "line " << line;
        }
    }
    step("tap @paytable");
    game.play(1);
    // Bounded to nine taps, so a button that never disappears fails the check below instead of
    // looping forever.
    for (int page = 1; page < 10 && isOpen("next"); ++page) step("tap @next");
    EXPECT_FALSE(isOpen("next")) << "the last page of the pay table has no next one";
    step("tap @close");
    game.play(1);
    leave();
}

TEST_P(EveryRoomPlaythroughTest, RetriggerOnTheLastFreeSpinIsPlayed) {
    constexpr int FIVE_DRAGON_TYPE = 10;  // type of machine whose free spins can't win further ones
    // Type of machine whose frozen reels may cover the scatters that win further free spins. The test then
    // tries another series.
    constexpr int ADVENTURE_TYPE = 6;
    recordScreenNodes();
    playUntilIdle();
    spin("win");
    const auto nodesOnScreen = [] { return slots::state().gameView.lock()->children().size(); };
    const auto before = nodesOnScreen();
    const int type = server::Catalogue(ASSETS_FOLDER).find(GetParam())->type;
    const int maxSeries = type == ADVENTURE_TYPE ? 10 : 1;
    bool hasWonMore = false;
    // Ends at the first series that wins further spins. Types other than ADVENTURE_TYPE get a
    // single try.
    for (int series = 0; series < maxSeries && !hasWonMore; ++series) {
        step("force freespin");
        step("tap @spin");
        // Returns while the reels stand with one spin left, so the outcome forced next falls on
        // the last free spin.
        playSeriesDownTo(1);
        step("force freespin");
        // The count drops from 1 to 0 when the last spin begins, so a value above 1 can only come
        // from newly won spins.
        hasWonMore = tapUntil(120, [] { return slots::state().freeSpinCount() > 1; });
        playUntilIdle();
    }
    // Checks both directions: FIVE_DRAGON_TYPE must not win further spins, and the other types
    // must.
    EXPECT_EQ(hasWonMore, type != FIVE_DRAGON_TYPE);
    EXPECT_EQ(nodesOnScreen(), before);
    leave();
}

// Tests the order of the steps after a spin: the end page must come before the next auto spin.
TEST_P(EveryRoomPlaythroughTest, AutoSpinContinuesAfterFreeSpins) {
    recordScreenNodes();
    playUntilIdle();
    spin("win");  // shows the double-up button, which belongs to the machine screen
    step("force freespin");
    step("hold @spin 2");
    playSeriesDownTo(1);
    const auto spinsOn = [] {
        const auto view = slots::state().gameView.lock();
        return !view->isFreeSpin() && view->isSpinning();
    };
    // tapPage() leaves the spin button alone, as its name is in screenNodes, and no step taps it
    // after the hold. A paid spin seen here was therefore started by auto spin.
    EXPECT_TRUE(tapUntil(600, spinsOn)) << stateReport(game).dump();
}

// Fixture for a machine in a themed world, where no other players sit beside the reels.
struct WorldPlaythroughTest : EveryRoomPlaythroughTest {
    WorldPlaythroughTest() : EveryRoomPlaythroughTest(inAWorld(headlessOptions(GetParam()))) {}
    // Static, because it runs while the base class is still being initialized. The options come by
    // value, so the caller's are unchanged.
    static Options inAWorld(Options options) {
        options.edition = "Brasko";
        return options;
    }
};

TEST_P(WorldPlaythroughTest, FreeSpinsAreShownWithoutSeats) {
    recordScreenNodes();
    playUntilIdle();
    spin("freespin");
    // The log is checked directly, as this test ends without leave().
    EXPECT_EQ(engine::Log::errorCount(), 0);
}

using FarmPlaythroughTest = MachinePlaythroughTest;

// Fixture for a player whose crop on the farm machine (a prize that grows with paid spins) is half grown.
struct CropPlaythroughTest : SavedPlayer, MachinePlaythroughTest {
    // SavedPlayer must stay the first base: optionsWithCrop() uses its path while the second base
    // is being initialized.
    CropPlaythroughTest() : MachinePlaythroughTest(optionsWithCrop()) {}

    Options optionsWithCrop() const {
        // The temporary stream closes at the end of the statement, so the file is fully written
        // before the game is created.
        std::ofstream(path + "/server.json")
            << engine::Json{{"account", {{"chips", 500'000}}}, {"machines", {{"1", {{"crop", 50}}}}}};
        return options("");
    }
};

TEST_F(CropPlaythroughTest, DoubleUpAndCropPayWhatTheyShow) {
    step("tap @casinofarm");
    game.play(8);
    ASSERT_EQ(stateReport(game)["room"], "casinofarm");
    recordScreenNodes();

    // The first call plays until a guess is won and the second until one is lost, so both ways out
    // of the double-up table are covered.
    doubleUp(false);
    doubleUp(true);

    // The crop starts half grown at 50, and these 60 paid spins add to those already made by
    // doubleUp().
    for (int i = 0; i < 60; ++i) spin("none");
    const auto before = stateReport(game);
    step("tap @crop");
    game.play(20);
    // The earlier value was read after the last of the spins and no bet is placed in between, so
    // the rise comes from the crop.
    EXPECT_GT(stateReport(game)["chips"], before["chips"]);
    playUntilIdle();
    leave();
}

struct SoccerPlaythroughTest : MachinePlaythroughTest {
    SoccerPlaythroughTest() : MachinePlaythroughTest("slotSoccer") {}

    // Counts the goals from the marks on screen. Shot 0 has the nodes slot_0_0 and slot_0_1, of
    // which exactly one must be visible; the second one means a goal.
    int goals() {
        int goals = 0;
        for (int shot = 0; shot < 5; ++shot) {
            const std::string mark = "slot_" + std::to_string(shot) + "_";
            const auto shown = [&](const char* kind) {
                return slots::state().gameView.lock()->findByName(mark + kind)->visible();
            };
            EXPECT_NE(shown("0"), shown("1")) << "shot " << shot;
            if (shown("1")) ++goals;
        }
        return goals;
    }
};

TEST_F(SoccerPlaythroughTest, PenaltiesPayWhatTheGoalsAreWorth) {
    // Multiples of the total bet, indexed by the number of goals from 0 to 5. Three goals at a
    // total bet of 100 pay 10 * 100 = 1000, and even no goal pays the bet once.
    constexpr std::array PRIZES{1, 2, 5, 10, 20, 50};
    recordScreenNodes();
    playUntilIdle();
    std::set<int> results;
    // Plays at least four rounds, then goes on only while all had the same number of goals, up to
    // 40. After 2, 2, 2, 2 a fifth round follows; if it scores 3, the loop ends. This way more
    // than one prize is compared.
    for (int played = 0; played < 4 || (results.size() == 1 && played < 40); ++played) {
        step("force bonus");
        step("tap @spin");
        ASSERT_TRUE(playUntil(game, 60, [&] { return isOpen("btn_left"); }));
        game.play(1);
        // Read after the reels have stopped but before the first shot, so the difference below
        // holds only the prize of the penalties.
        const auto lineWin = slots::state().win();
        for (const char* corner : {"left", "front", "right", "front", "left"}) {
            step(std::string("tap @btn_") + corner);
            game.play(2.7);
        }
        // Must be read before playUntilIdle(), which taps the bonus page away.
        const int scored = goals();
        results.insert(scored);
        playUntilIdle();
        EXPECT_EQ(slots::state().win() - lineWin,
                  PRIZES.at(static_cast<std::size_t>(scored)) * slots::state().getTotalBet());
    }
    EXPECT_GT(results.size(), 1U);
}

// Fixture for a player who closes the game during free spins and returns.
struct RestartTest : SavedPlayer, testing::TestWithParam<std::string> {
    // A playthrough that a test can create as a local object, since this test needs two in a row.
    // GoogleTest leaves TestBody() pure virtual, so it needs an empty override. SavedPlayer
    // belongs to the outer fixture and outlives both visits.
    struct Visit : MachinePlaythroughTest {
        using MachinePlaythroughTest::MachinePlaythroughTest;
        void TestBody() override {}
    };
};

TEST_P(RestartTest, FreeSpinsContinueAndTheirWinsArePaid) {
    // Declared outside the block, because the values are compared after the first visit has been
    // destroyed.
    slots::Chips chips = 0, won = 0;
    std::vector<int> symbolsBefore;
    std::set<std::string> screen;
    {
        Visit first(options(GetParam()));
        first.recordScreenNodes();
        first.playUntilIdle();
        first.step("force freespin");
        first.step("tap @spin");
        playUntil(first.game, 30, [] { return slots::state().freeSpinCount() > 0; });
        // Taken as soon as the series is won, before the free spins replace these symbols.
        symbolsBefore = slots::state().getUserResult();
        first.playSeriesDownTo(2);
        // Forced with two spins left, so the win belongs to the series and one spin remains for
        // the second visit.
        first.step("force win");
        first.playSeriesDownTo(1);
        // A jackpot message that arrives during free spins must not open the winner widget.
        host::events().post(host::SlotsReceiveJackpot{"77", "Nina", "", 2, 500'000, 0});
        EXPECT_FALSE(slots::state().gameView.lock()->jackpotWinnerWidget->isShowing());
        first.tapUntil(30, [] { return slots::state().win() > 0; });  // a big win is counted after its page
        chips = stateReport(first.game)["chips"];
        won = slots::state().win();
        screen = first.screenNodes;
    }
    EXPECT_GT(won, 0);
    Visit second(options(GetParam()));
    // The second visit starts in the middle of the series, so it takes over the names recorded on
    // the plain machine screen instead of recording its own.
    second.screenNodes = screen;
    second.playUntilIdle();
    // The win was not yet part of the chips when both were read. With 1000 chips and 50 won, at
    // least 1050 are expected; the remaining free spin may add more.
    EXPECT_GE(stateReport(second.game)["chips"], chips + won);
    EXPECT_EQ(slots::state().getUserResult(), symbolsBefore)
        << "the spin that won the free spins is shown again";
    second.spin("win");
    second.leave();
}

// Fixture for a player who closed the game during a bonus game that a free spin had won.
struct ResumedBonusGameTest : SavedPlayer, MachinePlaythroughTest {
    // The earlier visit is played while the argument is evaluated, so it is over before this
    // fixture's own game is created.
    ResumedBonusGameTest() : MachinePlaythroughTest(leaveInBonusGame(options("casinofarm"))) {}

    static Options leaveInBonusGame(const Options& options) {
        play(options, "wait 8\nforce freespin\ntap @spin\nwait 22\nforce bonus\ntap @start\nwait 14");
        return options;
    }
};

TEST_F(ResumedBonusGameTest, ABonusWonInFreeSpinsIsPaidWithThem) {
    const auto winBefore = slots::state().freeSpins()->initialWin;
    const auto isAtStartPage = [&] {
        return stateReport(game)["popups"].dump().find("FreeSpinStart") != std::string::npos;
    };
    // If the page were already open, the loop below would end at once and the bonus game would go
    // unchecked.
    ASSERT_FALSE(isAtStartPage());
    for (int second = 0; second < 300 && !isAtStartPage(); ++second) {
        if (!stateReport(game)["popups"].empty()) tapPage(second);
        game.play(1);
        const auto now = stateReport(game);
        // Checked after every second, not just at the end, so that a win that reaches the chips
        // too early or is shown differently in between is noticed.
        ASSERT_EQ(now["held"], 0);
        ASSERT_EQ(now["shownChips"], now["chips"]);
    }
    ASSERT_TRUE(isAtStartPage());
    EXPECT_GT(slots::state().freeSpins()->initialWin, winBefore)
        << "the bonus win is added to the start value of the win label";
    playUntilIdle();
}

// Returns the cells of the sticky wilds on a layer, or -1 for wilds at other positions.
// `origin` is the position of the reels' corner on the layer.
std::vector<int> stickyWildsOn(const engine::Node& layer, engine::Point origin) {
    const auto reels = slots::state().gameView.lock()->spinItemsView;
    // Cells count from 0 along the rows, while the reels number columns and rows from 1. With five
    // columns, cell 7 is column 2 and row 1, which is asked for as (3, 2). Positions must match
    // exactly, so a wild still in flight yields -1.
    const auto cellAt = [&](engine::Point place) {
        for (int cell = 0; cell < reels->tableColumnCount * reels->tableRowCount; ++cell) {
            const int column = cell % reels->tableColumnCount, row = cell / reels->tableColumnCount;
            if (reels->getElementDefaultPosition(column + 1, row + 1) + origin == place) return cell;
        }
        return -1;
    };
    std::vector<int> cells;
    for (const auto& node : layer.children()) {
        const auto symbol = std::dynamic_pointer_cast<slots::SlotsItemSprite>(node);
        // A layer may also hold the reels' own symbols. Those are in itemList and are left out, so
        // only the additional sprites remain.
        if (symbol && std::ranges::find(reels->itemList, symbol) == reels->itemList.end())
            cells.push_back(cellAt(symbol->position()));
    }
    // Children come in no particular cell order, and callers compare the result with
    // stickyWildCells element by element.
    std::ranges::sort(cells);
    return cells;
}

// Fixture for a player who closed the game during free spins with sticky wilds.
struct StickyWildsTest : SavedPlayer, MachinePlaythroughTest {
    StickyWildsTest() : MachinePlaythroughTest(leaveWithStickyWilds(options("slotPenguin"))) {}

    static Options leaveWithStickyWilds(const Options& options) {
        // This game is local, so it is closed on return, before the fixture opens its own for the
        // same player.
        Game first(options, true);
        play(first, "wait 15\nforce freespin\ntap @spin\nwait 13\ntap @start");
        playUntil(first, 60, {"feature"}, [] { return !slots::stickyState().stickyWildCells.empty(); });
        return options;
    }

    // Returns stops at which the reels show neither wilds nor scatters.
    static std::vector<std::string> plainStops() {
        const server::Machine machine = *server::Catalogue(ASSETS_FOLDER).find("slotPenguin");
        // std::search_n passes the searched value as second argument; it is ignored here, which is
        // why the call can give 0.
        const auto isPlain = [&](int symbol, int) {
            return symbol != machine.wild && symbol != machine.scatter;
        };
        std::vector<std::string> stops;
        for (const auto& strip : machine.strips) {
            // Finds the first run of as many plain symbols as there are rows. With three rows and
            // a strip of wild, A, B, scatter, C, D, E, the stop is 4. Without such a run the
            // result would be the strip's length, so each strip needs one.
            const auto stop = std::search_n(strip.begin(), strip.end(), machine.rows, 0, isPlain);
            stops.push_back(std::to_string(stop - strip.begin()));
        }
        return stops;
    }

    static std::vector<int> stickyWildsOnScreen() {
        return stickyWildsOn(*slots::state().gameView.lock()->spinItemsView->itemPanel, {});
    }
};

TEST_F(StickyWildsTest, StickyWildsAreShownAfterRestartAndLostResponses) {
    // A copy, because the state changes while the game goes on.
    const std::vector<int> pinned = slots::stickyState().stickyWildCells;
    ASSERT_FALSE(pinned.empty());
    ASSERT_TRUE(playUntil(game, 60, [&] { return isOpen("start"); }));
    step("tap @start");
    game.play(4);
    EXPECT_EQ(stickyWildsOnScreen(), pinned);

    step("fault lost spin");
    const int left = stateReport(game)["freeSpins"];
    // Waits for two more spins, so that play is shown to continue past the lost response. The
    // plain stops keep scatters off the reels, which could otherwise raise the count again.
    ASSERT_TRUE(
        playUntil(game, 60, plainStops(), [&] { return stateReport(game)["freeSpins"] <= left - 2; }));
    game.play(4);
    EXPECT_EQ(stickyWildsOnScreen(), slots::stickyState().stickyWildCells);
    playUntilIdle();
    EXPECT_TRUE(stickyWildsOnScreen().empty());
}

struct FlyingStickyWildsTest : MachinePlaythroughTest {
    FlyingStickyWildsTest() : MachinePlaythroughTest("slotBoomBugs") {}
};

TEST_F(FlyingStickyWildsTest, FreeSpinLastsUntilEveryWildHasLanded) {
    playUntilIdle();
    step("force freespin");
    step("tap @spin");
    ASSERT_TRUE(playUntil(game, 60, [&] { return isOpen("start"); }));
    step("tap @start");
    const auto view = slots::state().gameView.lock();
    // The wilds lie on an effect layer here instead of the reels' panel, so the corner of the
    // reels has to be added to the cell positions.
    const auto ladybirds = [&] {
        return stickyWildsOn(*view->featureEffectLayer,
                             engine::screenSize().center() + slots::config().spinItemPosition);
    };
    std::size_t maxLadybirds = 0;
    for (int tenth = 0; tenth < 6000 && !isOpen("back"); ++tenth) {
        // Repeated until the first wild is seen, since a single forced outcome need not be the one
        // that brings it.
        if (maxLadybirds == 0) step("force feature");
        game.play(0.1);
        if (!view->spinItemsView->isSpinning()) {
            // Whenever the reels stand, each wild must be exactly on its cell. One still flying
            // would count as -1 and fail the comparison, which shows that the spin ended too
            // early.
            ASSERT_EQ(ladybirds(), slots::stickyState().stickyWildCells);
        }
        maxLadybirds = std::max(maxLadybirds, ladybirds().size());
    }
    // Without this, a series without wilds would pass by comparing empty lists.
    EXPECT_GT(maxLadybirds, 0U);
    playUntilIdle();
    EXPECT_TRUE(ladybirds().empty());
}

TEST_F(FarmPlaythroughTest, InterruptedReelsReturnToTheirCells) {
    step("tap @casinofarm");
    game.play(8);
    step("force freespin");
    step("tap @spin");
    const auto reels = slots::app().stateManager->gameView.lock()->spinItemsView;
    // Looks at the first column only and allows a deviation of 0.1 for rounding.
    const auto areAtRest = [&] {
        for (int row = 1; row <= reels->tableRowCount; ++row) {
            const slots::Cell cell{1, row};
            const auto away = reels->item(cell)->position() - reels->getElementDefaultPosition(cell.col, row);
            if (away.length() > 0.1F) return false;
        }
        return true;
    };
    game.play(25);
    step("tap @start");
    // Advances in tenths of a second, up to 20 seconds, to stop while symbols are between cells.
    for (int tenth = 0; tenth < 200 && areAtRest(); ++tenth) game.play(0.1);
    ASSERT_FALSE(areAtRest());  // symbols are falling

    reels->stopSpinForced();
    game.play(1);
    EXPECT_TRUE(areAtRest());
}

struct MissingPicturesTest : MachinePlaythroughTest, testing::WithParamInterface<std::string> {
    // The flag makes playUntilIdle() skip the music check and turns the log check in leave()
    // around: errors must then have been logged.
    MissingPicturesTest() : MachinePlaythroughTest(withoutPictures()) { hasNoPictures = true; }
    static Options withoutPictures() {
        Options options = app::renderedOptions(GetParam());
        options.withoutRendered = true;
        return options;
    }
};

TEST_P(MissingPicturesTest, MachineWithoutPicturesIsPlayable) {
    playUntilIdle();
    for (const char* outcome : {"big", "freespin", "bonus", "bonus", "bonus", "levelup"}) spin(outcome);
    for (const char* button : {"paytable", "next", "close"}) {
        step(std::string("tap @") + button);
        game.play(1);
    }
    leave();
}

struct SoakTest : testing::TestWithParam<std::string> {};

// Needs no playthrough fixture, because soak() takes the room and plays by itself.
TEST_P(SoakTest, RandomPlayWithServerFaultsFindsNoError) {
    const SoakResult result = soak({.room = GetParam(), .spins = 30, .faults = true});
    EXPECT_TRUE(result.isClean()) << "errors " << result.errors << ", stuck " << result.stuck
                                  << ", mismatches " << result.mismatches;
}

// GoogleTest accepts only letters, digits and underscores in these names and requires them to be
// unique, so room names must keep to that.
std::string nameOf(const testing::TestParamInfo<std::string>& room) {
    return room.param;
}
// TEST_P belongs to the fixture it names, so derived fixtures don't repeat the tests of
// EveryRoomPlaythroughTest, and each one needs its own instantiation.
INSTANTIATE_TEST_SUITE_P(Rooms, EveryRoomPlaythroughTest, testing::ValuesIn(openRooms()), nameOf);
INSTANTIATE_TEST_SUITE_P(Rooms, RenderedPlaythroughTest, testing::ValuesIn(openRooms()), nameOf);
INSTANTIATE_TEST_SUITE_P(Rooms, WorldPlaythroughTest, testing::ValuesIn(openRooms()), nameOf);
INSTANTIATE_TEST_SUITE_P(Rooms, MissingPicturesTest, testing::ValuesIn(openRooms()), nameOf);
INSTANTIATE_TEST_SUITE_P(Rooms, RestartTest, testing::ValuesIn(openRooms()), nameOf);
INSTANTIATE_TEST_SUITE_P(Rooms, SoakTest, testing::ValuesIn(openRooms()), nameOf);

}  // namespace
}  // namespace app
