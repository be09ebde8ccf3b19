#pragma once

#include "tools/soundc/Arranger.h"
#include "tools/soundc/AudioBuffer.h"

namespace soundc {

// Plays an arrangement and `tail` seconds on. It begins `lead` seconds early, with the end of the round
// before: what still rings of it belongs into a loop.
AudioBuffer synthesize(const Arrangement& arrangement, double lead, double tail);

// Builds one synthesiser: its library fills tables of its own the first time, and must do so before
// several threads play.
void initSynthesizer();

}  // namespace soundc
