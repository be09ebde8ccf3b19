#pragma once

#include <vector>

#include "server/machine/Bet.h"

// Total bet, and the level of a player who can place it.
struct MeasuredStake {
    server::Bet stake;
    int level = 1;
};

// Returns the highest bets on all lines, in a lobby and in themed worlds.
std::vector<MeasuredStake> maxStakes(const server::Machine& machine);

// Returns all bets for which the return to player differs: jackpots depend on the bet.
std::vector<MeasuredStake> stakesToMeasure(const server::Machine& machine);
