#pragma once

#include <vector>

#include "server/machine/Bet.h"

// A stake, and the level of a player who can make it.
struct MeasuredStake {
    server::Bet stake;
    int level = 1;
};

// The highest for all lines, in a lobby and in themed worlds.
std::vector<MeasuredStake> maxStakes(const server::Machine& machine);

// All that make a difference to what comes back: jackpots do between low and high stakes.
std::vector<MeasuredStake> stakesToMeasure(const server::Machine& machine);
