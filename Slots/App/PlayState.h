#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// What the machine on screen shows, for plays by script.
struct PlayState {
    std::string room;
    std::optional<Chips> shownChips;  // on the label, which may still be counting
    Chips heldChips = 0;              // credited by the server, on the label only later
    Chips bet = 0;
    int lines = 0;
    Chips totalBet = 0;
    bool spinning = false;
    bool canPlay = false;
    std::optional<Chips> credits, score;  // of a tournament, on their labels
    int freeSpins = 0;
    Chips win = 0;
    std::vector<std::string> blockingSteps;  // what the next spin waits for
};

// Nothing outside a machine.
std::optional<PlayState> playState();

}  // namespace slots
