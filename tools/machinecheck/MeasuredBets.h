#pragma once

#include <vector>

#include "server/machine/Bet.h"

// A bet, and the level of a player who can place it.
struct MeasuredBet {
    server::Bet bet;
    int level = 1;
};

// Returns the highest bets on all lines, in a lobby and in themed worlds.
std::vector<MeasuredBet> highestBets(const server::Machine& machine);

// Returns the lowest bet of each kind, and the highest bets of machines with jackpots, which depend on the
// bet.
std::vector<MeasuredBet> betsToMeasure(const server::Machine& machine);
