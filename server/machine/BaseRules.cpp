#include "server/machine/BaseRules.h"

#include <algorithm>

#include "server/machine/Reels.h"

namespace server {

namespace {

constexpr int SCATTERS_FOR_SERIES = 3;

void playScatters(const Machine& machine, const Stake& stake, Spin& spin) {
    if (countSymbol(spin.reels, machine.scatter) < SCATTERS_FOR_SERIES) return;
    spin.freeSpins = machine.freeSpins;
    spin.scatterWin = machine.scatterPay * stake.total;
}

}  // namespace

std::string BaseRules::check(const Machine& machine) const {
    // The reels slow down, and the client's filler symbols appear, by these rules.
    auto onReel = [&](int reel, int symbol) {
        const auto& strip = machine.strips[static_cast<std::size_t>(reel)];
        return std::find(strip.begin(), strip.end(), symbol) != strip.end();
    };
    if (onReel(0, machine.wild)) return "a wild on the first reel";
    for (int reel = 0; reel < machine.columns; ++reel) {
        bool middle = reel > 0 && reel < machine.columns - 1;
        if (onReel(reel, machine.scatter) != middle)
            return "scatters belong on the middle reels, on each of them";
    }
    return {};
}

void BaseRules::spin(const Machine& machine, const Stake& stake, Series&, Random& random,
                     const Forced* forced, Spin& spin) const {
    constexpr int MOST_DRAWS = 100;  // strips that show nothing else must not hold the server up
    int draws = 0;
    do {
        spin.clear();
        drawGrid(machine, random, forced, spin.reels);
        playScatters(machine, stake, spin);
        spin.bonusGame =
            machine.bonusSymbols > 0 && countSymbol(spin.reels, machine.bonus) >= machine.bonusSymbols;
        // Both at once would queue two feature intros on the client; such stops are drawn again.
    } while (spin.freeSpins > 0 && spin.bonusGame && !forced && ++draws < MOST_DRAWS);
    if (spin.freeSpins > 0) spin.bonusGame = false;
    payLines(machine, stake, spin.reels, spin);
}

}  // namespace server
