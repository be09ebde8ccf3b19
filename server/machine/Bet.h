#pragma once

#include <optional>

#include "server/Parameters.h"
#include "server/machine/Machine.h"

namespace server {

// The bet of one spin.
struct Bet {
    Chips lineBet = 0;  // including level ratio and high-roller multiple
    int lines = 0;
    int multiple = 1;
    Chips total = 0;
    bool isThemed = false;  // placed in a themed world

    Json toJson() const;
    static Bet fromJson(const Json& json);
};

// Reads the bet of a spin command. Returns nothing if the machine does not offer it to this player.
std::optional<Bet> readBet(const Parameters& parameters, const Machine& machine, int level, int betRatio);

// Returns the factor of all lobby bets for players of this level.
int betRatio(int level);

// Returns the smallest lobby bet at level 1 with this number of lines.
Bet minBet(const Machine& machine, int lines);

}  // namespace server
