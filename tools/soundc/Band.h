#pragma once

#include "tools/soundc/Arranger.h"
#include "tools/soundc/Tape.h"

namespace soundc {

// Plays an arrangement `rounds` times without a break, and `tail` seconds on.
Tape perform(const Arrangement& arrangement, int rounds, double tail);

// Builds one synthesiser: its library fills tables of its own the first time, and must do so before
// several threads play.
void tuneUp();

}  // namespace soundc
