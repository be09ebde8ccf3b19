// Test that taps random nodes in halls and machines.
#include <gtest/gtest.h>

#include "app/Game.h"
#include "app/StateReport.h"
#include "server/Random.h"

namespace app {
namespace {

class RandomTapsTest : public testing::TestWithParam<std::tuple<std::string, int>> {};

TEST_P(RandomTapsTest, AlwaysLeaveATappableNode) {
    const auto [edition, seed] = GetParam();
    Options options = headlessOptions("");
    options.edition = edition;
    Game game(options, false);
    engine::Director& director = game.engine().director();
    server::Random random(seed);

    int secondsWithout = 0;
    for (int tap = 0; tap < 700 && !game.engine().isQuitting(); ++tap) {
        const auto nodes = director.findTappable();
        const auto place = nodes.empty() ? std::nullopt : director.findTapPoint(*random.pick(nodes));
        if (!place) {
            ASSERT_LT(++secondsWithout, 90) << stateReport(game).dump();
            game.play(1);
            continue;
        }
        secondsWithout = 0;
        director.pointerDown(*place);
        game.play(0.05);
        director.pointerUp(*place);
        game.play(random.real(0, 3));
    }
}

INSTANTIATE_TEST_SUITE_P(Players, RandomTapsTest,
                         testing::Combine(testing::Values("", "Brasko"), testing::Range(1, 5)));

}  // namespace
}  // namespace app
