#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// State of the machine on screen, for scripted play.
struct PlayState {
    std::string room;
    std::optional<Chips> shownChips;  // on the label, which may still be counting
    Chips heldChips = 0;              // credited by the server, but not yet on the label
    Chips bet = 0;
    int lines = 0;
    Chips totalBet = 0;
    bool spinning = false;
    bool canPlay = false;
    std::optional<Chips> credits, score;  // in a tournament, as on the labels
    int freeSpins = 0;
    Chips win = 0;
    std::vector<std::string> blockingSteps;  // steps that delay the next spin
};

// Returns nothing outside a machine.
std::optional<PlayState> playState();

}  // namespace slots
