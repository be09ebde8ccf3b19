#pragma once

#include <string>
#include <vector>

#include "tools/machinecheck/MeasuredStakes.h"

// What a machine gives back over many paid spins, in shares of the stakes, to who always makes the best of
// the choices that it offers. Level bonuses and what the hall gives are not in it.
struct MachineReturn {
    double lines = 0;
    double freeSpins = 0;  // scatter pays and everything won in series
    double bonusGames = 0;
    double prizes = 0;    // personal ones: crop, map
    double jackpots = 0;  // with the lines that they come with
    double spinsPerSeries = 0;
    double spinsPerBonus = 0;
    double hits = 0;   // share of spins that win anything
    double error = 0;  // standard error of the total: wild machines need more spins to be known as well
    std::vector<double> choices;  // the total by the choice that is always made; one where there is none

    double total() const { return lines + freeSpins + bonusGames + prizes + jackpots; }
};

// By one who always stakes the same.
MachineReturn measureReturn(const server::Machine& machine, const MeasuredStake& offer, int spins,
                            std::uint64_t seed);

// As many spins as it takes to know the return within 0.3 in 100: a million or two for a calm machine, ten
// for a wild one.
MachineReturn measureUntilPrecise(const server::Machine& machine, const MeasuredStake& offer,
                                  std::uint64_t seed);

// What is out of measure for a player of virtual chips; "" = nothing. The first holds for every stake, the
// second for all lines.
std::string checkReturn(const MachineReturn& result);
std::string checkWinDistribution(const MachineReturn& result);
