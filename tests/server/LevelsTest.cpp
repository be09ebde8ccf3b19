#include <gtest/gtest.h>

#include "server/play/Levels.h"

namespace server {
namespace {

TEST(Levels, FirstLevelsAreFasterInWorldsButPayTheSamePerSpin) {
    struct Progress {
        double spins = 0, chips = 0;
    };
    const auto toLevelTen = [](int edition, Chips totalBet) {
        ServerState state(ASSETS_FOLDER, 1);
        state.account.edition = edition;
        const Chips before = state.account.chips;
        Progress progress;
        for (Reply reply; state.account.level < 10 && progress.spins < 10'000; ++progress.spins)
            gainExperience(state, totalBet, false, reply);
        progress.chips = static_cast<double>(state.account.chips - before);
        return progress;
    };
    const Progress lobby = toLevelTen(0, 500), worlds = toLevelTen(3, 500);
    EXPECT_GE(lobby.spins / worlds.spins, 2);
    EXPECT_LE(lobby.spins / worlds.spins, 3);
    EXPECT_NEAR(worlds.chips / worlds.spins, lobby.chips / lobby.spins, 10);
    EXPECT_LE(toLevelTen(3, 250).spins, 130) << "ten minutes at the minimum bet";
}

}  // namespace
}  // namespace server
