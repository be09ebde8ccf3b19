#pragma once

#include <vector>

#include "server/machine/Bet.h"

// A stake, and the level of a player who can make it.
struct StakeOnOffer {
    server::Stake stake;
    int level = 1;
};

// The highest for all lines, in a lobby and in themed worlds.
std::vector<StakeOnOffer> highestStakes(const server::Machine& machine);

// All that make a difference to what comes back: jackpots do between low and high stakes.
std::vector<StakeOnOffer> stakesToMeasure(const server::Machine& machine);
