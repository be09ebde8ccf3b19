#include <gtest/gtest.h>

#include "server/play/Levels.h"

namespace server {
namespace {

TEST(Levels, PassFasterInWorldsUntilTheSecondMachineOpensButPayNoMore) {
    struct Way {
        double spins = 0, chips = 0;
    };
    const auto toLevelTen = [](int edition) {
        World world(ASSETS_ROOT, 1);
        world.edition = edition;
        const Chips before = world.account.chips;
        Way way;
        for (Reply reply; world.account.level < 10 && way.spins < 10'000; ++way.spins)
            gainExperience(world, 500, false, reply);
        way.chips = static_cast<double>(world.account.chips - before);
        return way;
    };
    const Way lobby = toLevelTen(0), worlds = toLevelTen(3);
    EXPECT_GE(lobby.spins / worlds.spins, 2);
    EXPECT_LE(lobby.spins / worlds.spins, 3);
    EXPECT_NEAR(worlds.chips / worlds.spins, lobby.chips / lobby.spins, 5);
}

}  // namespace
}  // namespace server
