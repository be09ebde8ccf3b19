// A finger that taps on and on while pages come and go under it. Whatever its first tap has done: the later
// ones cost nothing.
#include <gtest/gtest.h>

#include <iostream>

#include "app/StateReport.h"
#include "tests/app/MachinePlaythrough.h"
#include "tests/app/ScriptSteps.h"

namespace app {
namespace {

constexpr int TAPS = 100;  // through the page that waits, and what comes after it
constexpr double BETWEEN_TAPS = 0.25;
constexpr double TOUCH = 0.05;

constexpr engine::Size SMALL{960, 640};  // where pages lie over the bars

// In parts of the screen.
constexpr std::array<engine::Point, 6> PLACES{{
    {0.5F, 0.5F},    // where choices stand
    {0.56F, 0.1F},   // the highest bet, below COLLECT
    {0.82F, 0.13F},  // the spin button
    {0.06F, 0.94F},  // the house
    {0.46F, 0.24F},  // a machine of the lobby, and the price in the page that it opens
    {0.2F, 0.28F},   // the way to the store, and its packs
}};

struct Way {
    const char* name;
    const char* room;
    std::vector<std::string> steps;  // until something comes under the finger
};

void PrintTo(const Way& way, std::ostream* out) {
    *out << way.name;
}

struct Belongings {
    std::string room;
    std::int64_t stake, gems, chips;
};

// Taps so often, on the places in turn, and waits as long in any case.
Belongings afterTapping(const Way& way, const std::vector<engine::Point>& places, int taps) {
    Options options = unseen(way.room);
    options.locks = options.room.empty();  // in the lobby a finger could buy a machine
    options.window = SMALL;
    Game game(options, true);
    ScriptedPlay script(game, std::cout);
    for (const auto& step : way.steps) script.step(step);
    engine::Director& director = game.engine().director();
    const engine::Size screen = director.screen();
    for (int tap = 0; tap < TAPS; ++tap) {
        const engine::Point part = places[static_cast<std::size_t>(tap) % places.size()];
        const engine::Point at{part.x * screen.width, part.y * screen.height};
        if (tap < taps) director.pointerDown(at);
        game.play(TOUCH);
        if (tap < taps) director.pointerUp(at);
        game.play(BETWEEN_TAPS - TOUCH);
    }
    const auto state = stateReport(game);
    const server::Account& account = game.application().server().account();
    return {state["room"], state["totalBet"], account.gems, account.chips};
}

class RestlessFingerTest : public testing::TestWithParam<Way> {};

TEST_P(RestlessFingerTest, GetsWhatOneTapGets) {
    for (const auto place : PLACES) {
        const Belongings often = afterTapping(GetParam(), {place}, TAPS),
                         once = afterTapping(GetParam(), {place}, 1);
        EXPECT_EQ(often.room, once.room) << place.x << ", " << place.y;
        EXPECT_EQ(often.stake, once.stake) << place.x << ", " << place.y;
        EXPECT_GE(often.gems, once.gems) << place.x << ", " << place.y;  // more where a level was reached
    }
}

const Way LEVEL_UP{"LevelUp", "slotPirate", {"wait 8", "force levelup", "tap @spin", "wait 5"}};
const Way LOBBY{"Lobby", "", {"wait 8"}};

TEST(TwoThumbsTest, InTurnStakeNoMoreThanOne) {
    constexpr engine::Point SPIN{0.92F, 0.08F};
    const engine::Point highestBet = PLACES[1];
    EXPECT_EQ(afterTapping(LEVEL_UP, {highestBet, SPIN}, TAPS).stake,
              afterTapping(LEVEL_UP, {highestBet}, 1).stake);
}

INSTANTIATE_TEST_SUITE_P(
    Ways, RestlessFingerTest,
    testing::Values(LEVEL_UP,
                    Way{"FreeSpins", "slotPirate", {"wait 8", "force freespin", "tap @spin", "wait 7"}},
                    Way{"BonusGame", "casinofarm", {"wait 8", "force bonus", "tap @spin", "wait 7"}},
                    Way{"Machine", "slotPirate", {"wait 8"}}, LOBBY),
    [](const auto& way) { return way.param.name; });

TEST(BriskFingerTest, TakesWhatTheStoreGivesAway) {
    const engine::Point toTheStore = PLACES[5];
    EXPECT_GT(afterTapping(LOBBY, {toTheStore}, TAPS).chips, afterTapping(LOBBY, {toTheStore}, 1).chips);
}

// On a phone one taps twice to be sure. The second tap falls on what the first has brought.
TEST(BriskFingerTest, GetsAsFarWithTwoTapsAsWithOne) {
    const struct {
        const char *room, *steps, *tapped;
    } cases[] = {{"slotPirate", "wait 12", "exit"},
                 {"",
                  "wait 12\ndrag 200 300 900 300 0.3\nwait 2\ntap @tournament1\nwait 2\ntap "
                  "@back\nwait 2",
                  "tournament1"},
                 {"", "wait 12\ntap @settings\nwait 2", "language_de"},
                 {"", "wait 12", "slotFarm"}};
    for (const auto& way : cases) {
        const auto after = [&](int taps) {
            Game game(unseen(way.room), true);
            play(game, way.steps);
            engine::Director& director = game.engine().director();
            const engine::Point spot = *director.touchSpot(*touchableNamed(game, way.tapped));
            for (int i = 0; i < taps; ++i) {
                director.pointerDown(spot);
                game.play(TOUCH);
                director.pointerUp(spot);
                game.play(BETWEEN_TAPS - TOUCH);
            }
            game.play(3);
            const auto state = stateReport(game);
            return engine::Json{state["scene"], state["room"], state["popups"]};
        };
        EXPECT_EQ(after(2), after(1)) << way.tapped;
    }
}

// Who knows what he wants closes a page and taps at once on what lay below it, again and again.
TEST(BriskFingerTest, IsHeardByWhatCostsNothing) {
    constexpr int MOST_TAPS = 3;  // half a second apart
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
        Game game(unseen(room), true);
        play(game, "wait 12");
        engine::Director& director = game.engine().director();
        const auto node = touchableNamed(game, wanted);
        ASSERT_TRUE(node) << wanted;
        const engine::Point spot = *director.touchSpot(*node);
        const auto tap = [&] {
            director.pointerDown(spot);
            game.play(TOUCH);
            director.pointerUp(spot);
            game.play(0.5 - TOUCH);
        };
        const auto scene = stateReport(game)["scene"];
        const auto isHeard = [&] {
            const auto now = stateReport(game);
            return !now["popups"].empty() || now["scene"] != scene;
        };
        play(game, std::string("tap @") + page + "\nwait 1.5");
        tap();
        play(game, "key back\nwait 0.3");
        ASSERT_FALSE(isHeard()) << "the page has closed";
        int taps = 0;
        for (; taps <= MOST_TAPS && !isHeard(); ++taps) tap();
        EXPECT_LE(taps, MOST_TAPS) << wanted;
    }
}

// What a machine's pages ask for gets five quick taps instead of one.
struct FiveTapsTest : MachineJourneyTest, testing::WithParamInterface<std::string> {
    FiveTapsTest() : MachineJourneyTest(smallScreen()) {}

    static Options smallScreen() {
        Options options = unseen(GetParam());
        options.window = SMALL;
        return options;
    }

    // At one of its corners, below which something else may lie.
    void tap(const engine::Node& node, int attempt) override {
        auto& director = game.engine().director();
        const engine::Point corner{0.9F, attempt / 2 % 2 == 0 ? 0.1F : 0.9F};  // the house is on the left
        const auto spot = node.toWorld({corner.x * node.size().width, corner.y * node.size().height});
        if (attempt % 7 > 3 || director.touchableAt(spot).get() != &node)
            return MachineJourneyTest::tap(node, attempt);
        for (int i = 0; i < 5; ++i) {
            director.pointerDown(spot);
            game.play(TOUCH);
            director.pointerUp(spot);
            game.play(BETWEEN_TAPS - TOUCH);
        }
    }
};

TEST_P(FiveTapsTest, CostNoMoreThanOne) {
    playOn();
    const auto stake = stateReport(game)["totalBet"];
    for (const char* outcome : {"big", "levelup", "freespin", "bonus"}) {
        spin(outcome);
        EXPECT_EQ(stateReport(game)["totalBet"], stake) << outcome;
        EXPECT_EQ(stateReport(game)["room"], GetParam()) << outcome;
    }
}

INSTANTIATE_TEST_SUITE_P(Rooms, FiveTapsTest, testing::ValuesIn(openRooms()),
                         [](const auto& room) { return room.param; });

}  // namespace
}  // namespace app
