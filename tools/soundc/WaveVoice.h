#pragma once

#include "tools/soundc/Arranger.h"
#include "tools/soundc/Tape.h"

namespace soundc {

// Adds one note of a wave instrument to the tape, beginning `offset` seconds after its own start.
void addWaveNote(Tape& tape, const Note& note, double offset);

}  // namespace soundc
