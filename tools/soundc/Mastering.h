#pragma once

#include "tools/soundc/Score.h"
#include "tools/soundc/Tape.h"

namespace soundc {

// Cuts the one round out of three whose end runs into its own beginning.
void closeLoop(Tape& tape, std::size_t round);

// Cuts silence and what lies past the wanted length, and fades the end out.
void trim(Tape& tape, const Sound& sound);

// Brings a sound to the game's common loudness, plus its own level, without clipping.
void balance(Tape& tape, const Sound& sound);

}  // namespace soundc
