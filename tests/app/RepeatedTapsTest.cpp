// Tests of a finger that keeps tapping while pages open and close below it. Only the first tap may cost
// anything.
#include <gtest/gtest.h>

#include <iostream>

#include "app/StateReport.h"
#include "tests/app/MachinePlaythrough.h"
#include "tests/app/ScriptSteps.h"

namespace app {
namespace {

constexpr int TAP_COUNT = 100;  // enough for the first page and those after it
constexpr double TAP_INTERVAL_SECONDS = 0.25;
constexpr double PRESS_SECONDS = 0.05;

// Narrow enough for pages to reach over the top and the bottom bar, whose buttons are then below them.
constexpr engine::Size SMALL_WINDOW{960, 640};

// Points as shares of the screen's size.
constexpr std::array<engine::Point, 7> TAP_POINTS{{
    {0.5F, 0.5F},    // where pages show things to choose from
    {0.56F, 0.1F},   // button for the highest bet, in whose place the free-spin page shows START
    {0.92F, 0.08F},  // spin button
    {0.5F, 0.2F},    // button that collects the reward for a new level
    {0.06F, 0.94F},  // home button
    {0.46F, 0.24F},  // machine in the lobby, and the price on the page that it opens
    {0.2F, 0.28F},   // store button, and the packs of the store
}};

struct Scenario {
    const char* name;
    const char* room;
    std::vector<std::string> steps;  // before the taps
};

void PrintTo(const Scenario& scenario, std::ostream* out) {
    *out << scenario.name;
}

struct PlayerState {
    std::string room;
    std::int64_t totalBet, gems, chips;
};

// Taps the points in turn, `taps` times in all, and returns the player's state after a time that does not
// depend on `taps`.
PlayerState afterTapping(const Scenario& scenario, const std::vector<engine::Point>& places, int taps) {
    Options options = headlessOptions(scenario.room);
    options.hasLocks = options.room.empty();  // lets the lobby sell machines
    options.window = SMALL_WINDOW;
    Game game(options, true);
    ScriptedPlay script(game, std::cout);
    for (const auto& step : scenario.steps) script.step(step);
    engine::Director& director = game.engine().director();
    const engine::Size screen = director.screen();
    for (int tap = 0; tap < TAP_COUNT; ++tap) {
        const engine::Point part = places[static_cast<std::size_t>(tap) % places.size()];
        const engine::Point at{part.x * screen.width, part.y * screen.height};
        if (tap < taps) director.pointerDown(at);
        game.play(PRESS_SECONDS);
        if (tap < taps) director.pointerUp(at);
        game.play(TAP_INTERVAL_SECONDS - PRESS_SECONDS);
    }
    const auto state = stateReport(game);
    const server::Account& account = game.application().server().account();
    return {state["room"], state["totalBet"], account.gems, account.chips};
}

class RepeatedTapsTest : public testing::TestWithParam<Scenario> {};

TEST_P(RepeatedTapsTest, HaveTheEffectOfOneTap) {
    for (const auto place : TAP_POINTS) {
        const PlayerState often = afterTapping(GetParam(), {place}, TAP_COUNT),
                          once = afterTapping(GetParam(), {place}, 1);
        EXPECT_EQ(often.room, once.room) << place.x << ", " << place.y;
        EXPECT_EQ(often.totalBet, once.totalBet) << place.x << ", " << place.y;
        EXPECT_GE(often.gems, once.gems) << place.x << ", " << place.y;  // more after a level-up
    }
}

const Scenario LEVEL_UP{"LevelUp", "slotPirate", {"wait 8", "force levelup", "tap @spin", "wait 5"}};
const Scenario LOBBY{"Lobby", "", {"wait 8"}};

TEST(AlternatingTapsTest, RaiseTheBetNoFurtherThanOneTap) {
    constexpr engine::Point SPIN{0.92F, 0.08F};
    const engine::Point highestBet = TAP_POINTS[1];
    EXPECT_EQ(afterTapping(LEVEL_UP, {highestBet, SPIN}, TAP_COUNT).totalBet,
              afterTapping(LEVEL_UP, {highestBet}, 1).totalBet);
}

INSTANTIATE_TEST_SUITE_P(
    Scenarios, RepeatedTapsTest,
    testing::Values(LEVEL_UP,
                    Scenario{"FreeSpins", "slotPirate", {"wait 8", "force freespin", "tap @spin", "wait 7"}},
                    Scenario{"BonusGame",
                             "casinofarm",
                             {"wait 8", "force 10 10 10 1 2 4 5 6 7 8 7 8 0 4 6", "tap @spin", "wait 7"}},
                    Scenario{"Machine", "slotPirate", {"wait 8"}}, LOBBY),
    [](const auto& scenario) { return scenario.param.name; });

TEST(QuickTapsTest, ClaimFreeStorePacks) {
    const engine::Point toTheStore = TAP_POINTS.back();
    EXPECT_GT(afterTapping(LOBBY, {toTheStore}, TAP_COUNT).chips, afterTapping(LOBBY, {toTheStore}, 1).chips);
}

// The second tap of a double tap falls on whatever the first one has opened.
TEST(QuickTapsTest, DoubleTapHasTheEffectOfOneTap) {
    const struct {
        const char *room, *steps, *tapped;
    } cases[] = {{"slotPirate", "wait 12", "exit"},
                 {"",
                  "wait 12\ndrag 200 300 900 300 0.3\nwait 2\ntap @tournament1\nwait 2\ntap "
                  "@back\nwait 2",
                  "tournament1"},
                 {"", "wait 12\ntap @settings\nwait 2", "language_de"},
                 {"", "wait 12", "slotFarm"}};
    for (const auto& scenario : cases) {
        const auto after = [&](int taps) {
            Game game(headlessOptions(scenario.room), true);
            play(game, scenario.steps);
            engine::Director& director = game.engine().director();
            const engine::Point spot = *director.findTapPoint(*findTappableByName(game, scenario.tapped));
            for (int i = 0; i < taps; ++i) {
                director.pointerDown(spot);
                game.play(PRESS_SECONDS);
                director.pointerUp(spot);
                game.play(TAP_INTERVAL_SECONDS - PRESS_SECONDS);
            }
            game.play(3);
            const auto state = stateReport(game);
            return engine::Json{state["scene"], state["room"], state["popups"]};
        };
        EXPECT_EQ(after(2), after(1)) << scenario.tapped;
    }
}

// A player who knows the game closes a page and taps at once, and repeatedly, on a node below it.
TEST(QuickTapsTest, AreAcceptedByNodesThatCostNothing) {
    constexpr int MAX_TAPS = 3;  // half a second apart
    const struct {
        const char *room, *page, *wanted;
    } cases[] = {{"slotPirate", "paytable", "settings"},
                 {"slotPirate", "paytable", "buyChips"},
                 {"slotPirate", "settings", "paytable"},
                 {"slotPirate", "settings", "exit"},
                 {"", "settings", "store"},
                 {"", "settings", "head"},
                 {"", "settings", "casinofarm"}};
    for (const auto& [room, page, wanted] : cases) {
        Game game(headlessOptions(room), true);
        play(game, "wait 12");
        engine::Director& director = game.engine().director();
        const auto node = findTappableByName(game, wanted);
        ASSERT_TRUE(node) << wanted;
        const engine::Point spot = *director.findTapPoint(*node);
        const auto tap = [&] {
            director.pointerDown(spot);
            game.play(PRESS_SECONDS);
            director.pointerUp(spot);
            game.play(0.5 - PRESS_SECONDS);
        };
        const auto scene = stateReport(game)["scene"];
        const auto hasReacted = [&] {
            const auto now = stateReport(game);
            return !now["popups"].empty() || now["scene"] != scene;
        };
        play(game, std::string("tap @") + page + "\nwait 1.5");
        tap();
        play(game, "key back\nwait 0.3");
        ASSERT_FALSE(hasReacted()) << "the page must be closed";
        int taps = 0;
        for (; taps <= MAX_TAPS && !hasReacted(); ++taps) tap();
        EXPECT_LE(taps, MAX_TAPS) << wanted;
    }
}

// Fixture that plays a machine with five quick taps instead of most single taps.
struct FiveTapsTest : MachinePlaythroughTest, testing::WithParamInterface<std::string> {
    FiveTapsTest() : MachinePlaythroughTest(smallScreen()) {}

    static Options smallScreen() {
        Options options = headlessOptions(GetParam());
        options.window = SMALL_WINDOW;
        return options;
    }

    // Taps a corner of the node, below which another node may lie.
    void tap(const engine::Node& node, int attempt) override {
        auto& director = game.engine().director();
        // Chooses a corner on the right, as taps on the left could hit the home button.
        const engine::Point corner{0.9F, attempt / 2 % 2 == 0 ? 0.1F : 0.9F};
        const auto spot = node.toWorld({corner.x * node.size().width, corner.y * node.size().height});
        if (attempt % 7 > 3 || director.hitTest(spot).get() != &node)
            return MachinePlaythroughTest::tap(node, attempt);
        for (int i = 0; i < 5; ++i) {
            director.pointerDown(spot);
            game.play(PRESS_SECONDS);
            director.pointerUp(spot);
            game.play(TAP_INTERVAL_SECONDS - PRESS_SECONDS);
        }
    }
};

TEST_P(FiveTapsTest, CostNoMoreThanOne) {
    playUntilIdle();
    const auto totalBet = stateReport(game)["totalBet"];
    for (const char* outcome : {"big", "levelup", "freespin", "bonus"}) {
        spin(outcome);
        EXPECT_EQ(stateReport(game)["totalBet"], totalBet) << outcome;
        EXPECT_EQ(stateReport(game)["room"], GetParam()) << outcome;
    }
}

INSTANTIATE_TEST_SUITE_P(Rooms, FiveTapsTest, testing::ValuesIn(openRooms()),
                         [](const auto& room) { return room.param; });

}  // namespace
}  // namespace app
