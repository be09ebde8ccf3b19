#pragma once

#include "server/machine/Machine.h"

namespace server {

// What a machine gives back over many paid spins, in shares of the stakes. Room jackpots and
// level bonuses are not in it.
struct MachineReturn {
    double lines = 0;
    double freeSpins = 0;  // scatter pays and everything won in series
    double bonusGames = 0;
    double crop = 0;
    double spinsPerSeries = 0;
    double spinsPerBonus = 0;
    double hits = 0;  // share of spins that win anything

    double total() const { return lines + freeSpins + bonusGames + crop; }
};

MachineReturn measureReturn(const Machine& machine, int spins, std::uint64_t seed);

}  // namespace server
