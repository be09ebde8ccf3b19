#pragma once

#include <string>

#include "Common/Prelude.h"

namespace slots {

// That of the spin that has won the bonus game: the player may have changed his since. Machines without a
// page to choose from don't wait for the server to tell it.
Chips bonusStake();
int bonusLines();
// What so many stakes are worth in a bonus game.
Chips prizeOf(Chips stakes);
// 99,999 at most in full, then 150K or 22.5M: there is little room.
std::string prizeText(Chips chips);

}  // namespace slots
