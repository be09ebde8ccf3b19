#pragma once

#include <string>
#include <vector>

#include "tools/machinecheck/MeasuredBets.h"

// Return to player of a machine over many paid spins, as shares of the total bets, for a player who always
// makes the best choice. Excludes level bonuses and rewards of the hall.
struct MachineReturn {
    double lines = 0;      // including scatter pays without free spins
    double freeSpins = 0;  // all payouts of free-spin series, and the scatter pays of the spins that win them
    double bonusGames = 0;
    double prizes = 0;    // personal prizes: crop, map
    double jackpots = 0;  // including the line wins of those spins
    double spinsPerSeries = 0;
    double spinsPerBonus = 0;
    double hits = 0;  // share of spins with a line win or scatter pay
    // Standard error of the total. Machines with high volatility need more spins for the same error.
    double error = 0;
    // The total for each choice, if that one is always made. Contains one element for machines without
    // choices.
    std::vector<double> choices;

    double total() const { return lines + freeSpins + bonusGames + prizes + jackpots; }
};

// Measures the return over a number of spins with the same bet.
MachineReturn measureReturn(const server::Machine& machine, const MeasuredBet& offer, int spins,
                            std::uint64_t seed);

// Measures the return until its standard error is at most 0.3 % of the bets: one or two million spins for
// machines with low volatility. Stops after ten million spins, which high volatility can need.
MachineReturn measureUntilPrecise(const server::Machine& machine, const MeasuredBet& offer,
                                  std::uint64_t seed);

// Describes the first value that is outside the limits for virtual chips; "" = none. checkReturn applies to
// all bets, checkWinDistribution to bets on all lines.
std::string checkReturn(const MachineReturn& result);
std::string checkWinDistribution(const MachineReturn& result);
