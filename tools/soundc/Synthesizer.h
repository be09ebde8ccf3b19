#pragma once

#include "tools/soundc/Arranger.h"
#include "tools/soundc/AudioBuffer.h"

namespace soundc {

// Synthesizes an arrangement and `tail` seconds after it. With a `lead`, the buffer begins that many seconds
// earlier with the end of the previous pass, whose notes still sound at the start of a loop.
AudioBuffer synthesize(const Arrangement& arrangement, double lead, double tail);

}  // namespace soundc
