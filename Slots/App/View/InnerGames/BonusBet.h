#pragma once

#include "Common/Prelude.h"

namespace slots {

// Those of the spin that has won the bonus game: the player may have changed his since. Machines without a
// page to choose from don't wait for the server to tell them.
Chips bonusTotalBet();
int bonusLineCount();

}  // namespace slots
