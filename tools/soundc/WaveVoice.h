#pragma once

#include "tools/soundc/Arranger.h"
#include "tools/soundc/AudioBuffer.h"

namespace soundc {

// Adds one note of a wave instrument to the tape, beginning `offset` seconds after its own start. What lies
// before the tape's beginning is lost.
void addWaveNote(Tape& tape, const Note& note, double offset);

}  // namespace soundc
