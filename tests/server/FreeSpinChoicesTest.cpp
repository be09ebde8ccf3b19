#include <gtest/gtest.h>

#include <algorithm>
#include <numeric>

#include "server/machine/Catalogue.h"
#include "server/machine/PlaySpin.h"
#include "server/machine/PlayToEnd.h"

namespace server {
namespace {

// Returns the average win of free-spin series in which the player always chooses the same option, times the
// total bet.
double averagePayout(const Machine& machine, const Bet& bet, std::size_t choice, int seriesCount) {
    Random random(3);
    Spin opening;
    opening.freeSpins = std::max(1, machine.freeSpins);
    Chips won = 0;
    for (int i = 0; i < seriesCount; ++i) {
        FreeSpinSeries series;
        openSeries(machine, bet, opening, series);
        won += playSeriesToEnd(machine, series, random, choice);
    }
    return static_cast<double>(won) / static_cast<double>(bet.total) / seriesCount;
}

// The player must not need to know the best choice.
TEST(FreeSpinChoices, HaveSimilarReturn) {
    struct Case {
        const char* machine;
        int lines;  // in slotTown, reels and the bonus bet
        int seriesCount;
        double maxRatio;  // between the best and the worst choice
    };
    const Catalogue catalogue{ASSETS_FOLDER};
    for (const Case& each : {Case{"slotClassic", 5, 150'000, 1.1}, Case{"slotCamille", 25, 10'000, 1.25},
                             Case{"slotZombie", 25, 10'000, 1.25}, Case{"slotTown", 5, 12'000, 1.15},
                             Case{"slotTown", 6, 12'000, 1.15}}) {
        const Machine& machine = *catalogue.find(std::string(each.machine));
        const Bet bet = minBet(machine, each.lines);
        std::vector<double> payouts;
        for (std::size_t choice = 0; choice < machine.rules->choices(machine, {}).size(); ++choice)
            payouts.push_back(averagePayout(machine, bet, choice, each.seriesCount));
        const auto [least, most] = std::ranges::minmax(payouts);
        const double average =
            std::accumulate(payouts.begin(), payouts.end(), 0.0) / static_cast<double>(payouts.size());
        EXPECT_LT(most, each.maxRatio * least) << each.machine << ": " << testing::PrintToString(payouts);
        EXPECT_LT(most, 1.12 * average) << each.machine << ": " << testing::PrintToString(payouts);
    }
}

}  // namespace
}  // namespace server
