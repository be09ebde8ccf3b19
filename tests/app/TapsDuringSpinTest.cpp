// Tests of an impatient player who keeps tapping during a spin.
#include <gmock/gmock.h>

#include <algorithm>
#include <iostream>
#include <set>

#include "Slots/App/PlayState.h"
#include "app/StateReport.h"
#include "tests/app/ScriptSteps.h"

namespace app {
namespace {

constexpr int MAX_TENTHS = 600;
constexpr int TAP_INTERVAL_TENTHS = 6;  // faster taps would keep the number of a big win on the screen

using Names = std::vector<std::string>;

// First spin of a visit to a machine. It is the same each time.
struct Spin {
    Spin(const std::string& room, const std::string& outcome) : game(headlessOptions(room), true) {
        playUntil(game, MAX_TENTHS / 10.0, [&] { return canSpin(); });
        game.play(3);
        for (const auto& node : findNamedTappable(game)) screenNodes.insert(node->name());
        script.step("force " + outcome);
        script.step("tap @spin");
    }

    bool canSpin() { return stateReport(game)["canPlay"] == true && stateReport(game)["popups"].empty(); }

    // Returns the names of the nodes that a page offers.
    Names pageNodes() {
        Names names;
        for (const auto& node : findNamedTappable(game))
            if (!screenNodes.contains(node->name())) names.push_back(node->name());
        return names;
    }

    // Whether the next spin can start or a page needs an answer.
    bool isOver() { return canSpin() || !pageNodes().empty(); }

    // Plays until the condition is true, and taps regularly if isTapping is set. Returns the time in tenths
    // of a second.
    template <class Condition>
    int until(bool isTapping, Condition isTrue) {
        auto& director = game.engine().director();
        const engine::Point middle = director.screen().center();
        int tenth = 0;
        for (; tenth < MAX_TENTHS && !isTrue(); ++tenth) {
            const bool taps = isTapping && tenth % TAP_INTERVAL_TENTHS == 0;
            if (taps) director.pointerDown(middle);
            game.play(0.05);
            if (taps) director.pointerUp(middle);
            game.play(0.05);
        }
        return tenth;
    }

    Game game;
    ScriptedPlay script{game, std::cout};
    std::set<std::string> screenNodes{"gamble", "crop", "shade", "cover", "page", "board"};
};

class TapsDuringSpinTest : public testing::TestWithParam<std::string> {};

TEST_P(TapsDuringSpinTest, NeverDelayTheNextSpin) {
    for (const char* outcome : {"big", "mega", "five"}) {
        const auto length = [&](bool isTapping) {
            Spin spin(GetParam(), outcome);
            return spin.until(isTapping, [&] { return spin.isOver(); });
        };
        EXPECT_LE(length(true), length(false)) << outcome;
    }
}

TEST_P(TapsDuringSpinTest, StopTheReels) {
    constexpr int NEVER = 0, STOPPED = 8;
    const auto length = [&](int stoppedAfter) {  // in tenths of a second
        Spin spin(GetParam(), "none");
        spin.game.play(stoppedAfter * 0.1);
        if (stoppedAfter != NEVER) spin.script.step("tap @spin");
        return stoppedAfter + spin.until(false, [] { return !slots::playState()->spinning; });
    };
    EXPECT_LT(length(STOPPED), length(NEVER));
}

INSTANTIATE_TEST_SUITE_P(Rooms, TapsDuringSpinTest, testing::ValuesIn(openRooms()),
                         [](const auto& room) { return room.param; });

}  // namespace
}  // namespace app
