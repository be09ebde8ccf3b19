#pragma once

#include <optional>

#include "server/Parameters.h"
#include "server/machine/Machine.h"

namespace server {

// What one spin costs, and how it is spread over the lines.
struct Bet {
    Chips lineBet = 0;  // per line, level ratio and high-roller multiple included
    int lines = 0;
    int multiple = 1;
    Chips total = 0;
    bool theme = false;

    Json toJson() const;
    static Bet fromJson(const Json& json);
};

// The stake that a spin command asks for, or nothing when this player can't make it on this machine.
std::optional<Bet> readBet(const Parameters& parameters, const Machine& machine, int level, int betRatio);

// Bets are that much higher in a lobby for players of this level.
int betRatio(int level);

// The least on so many lines, in a lobby.
Bet minBet(const Machine& machine, int lines);

}  // namespace server
