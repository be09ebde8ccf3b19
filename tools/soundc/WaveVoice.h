#pragma once

#include "tools/soundc/Arranger.h"
#include "tools/soundc/AudioBuffer.h"

namespace soundc {

// Adds one note of a wave instrument to the buffer, beginning `offset` seconds after its own start. What lies
// before the buffer's beginning is lost.
void addWaveNote(AudioBuffer& buffer, const Note& note, double offset);

}  // namespace soundc
