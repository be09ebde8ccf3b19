#pragma once

#include "Common/Prelude.h"

namespace slots {

// Return the total bet and line count of the spin that won the bonus game, as the player may have changed
// them since. Until the server has sent them, return the current ones.
Chips bonusTotalBet();
int bonusLineCount();

}  // namespace slots
