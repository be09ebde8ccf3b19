#pragma once

#include "tools/soundc/Arranger.h"
#include "tools/soundc/AudioBuffer.h"

namespace soundc {

// Adds a note of a synthesized voice to the buffer. The note is moved by `offset` seconds; anything before
// the start of the buffer is cut off.
void addWaveNote(AudioBuffer& buffer, const Note& note, double offset);

}  // namespace soundc
