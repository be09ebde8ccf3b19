// A finger that taps on and on while pages come and go under it. Whatever its first tap has done: the later
// ones cost nothing.
#include <gtest/gtest.h>

#include <iostream>

#include "app/StateReport.h"
#include "tests/app/Steps.h"

namespace app {
namespace {

constexpr double LONG_ENOUGH = 25;  // for the page that waits, and what comes after it
constexpr double BETWEEN_TAPS = 0.25;
constexpr double TOUCH = 0.05;

// In parts of the screen.
constexpr std::array<engine::Point, 6> PLACES{{
    {0.5F, 0.5F},    // where choices stand
    {0.56F, 0.11F},  // the highest bet, below COLLECT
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
    std::int64_t stake, gems;
    bool operator==(const Belongings&) const = default;
};

void PrintTo(const Belongings& owns, std::ostream* out) {
    *out << "in \"" << owns.room << "\", stakes " << owns.stake << ", " << owns.gems << " gems";
}

class RestlessFingerTest : public testing::TestWithParam<Way> {
  protected:
    static Belongings afterTapping(engine::Point part, bool goesOn) {
        Options options = unseen(GetParam().room);
        options.locks = options.room.empty();  // in the lobby a finger could buy a machine
        options.window = {960, 640};
        Game game(options, true);
        ScriptedPlay script(game, std::cout);
        for (const auto& step : GetParam().steps) script.step(step);
        engine::Director& director = game.engine().director();
        const engine::Size screen = director.screen();
        for (double time = 0; time < LONG_ENOUGH; time += BETWEEN_TAPS) {
            const bool taps = goesOn || time == 0;
            if (taps) director.pointerDown({part.x * screen.width, part.y * screen.height});
            game.play(TOUCH);
            if (taps) director.pointerUp({part.x * screen.width, part.y * screen.height});
            game.play(BETWEEN_TAPS - TOUCH);
        }
        const auto state = stateReport(game);
        return {state["room"], state["totalBet"], game.application().server().account().gems};
    }
};

TEST_P(RestlessFingerTest, GetsWhatOneTapGets) {
    for (const auto place : PLACES)
        EXPECT_EQ(afterTapping(place, true), afterTapping(place, false)) << place.x << ", " << place.y;
}

INSTANTIATE_TEST_SUITE_P(
    Ways, RestlessFingerTest,
    testing::Values(Way{"LevelUp", "slotPirate", {"wait 8", "force levelup", "tap @spin", "wait 5"}},
                    Way{"FreeSpins", "slotPirate", {"wait 8", "force freespin", "tap @spin", "wait 7"}},
                    Way{"BonusGame", "casinofarm", {"wait 8", "force bonus", "tap @spin", "wait 7"}},
                    Way{"Machine", "slotPirate", {"wait 8"}},
                    Way{"Lobby", "", {"wait 8", "tap @close", "wait 3"}}),
    [](const auto& way) { return way.param.name; });

}  // namespace
}  // namespace app
