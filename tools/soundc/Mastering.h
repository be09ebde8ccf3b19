#pragma once

#include "tools/soundc/Score.h"
#include "tools/soundc/Tape.h"

namespace soundc {

// Cuts the one round out of three whose end runs into its own beginning.
void closeLoop(Tape& tape, std::size_t round);

// Cuts silence and what lies past the wanted length, and fades the end out.
void trim(Tape& tape, const Sound& sound);

// LUFS of the loudest 400 ms as a phone plays them: its speaker gives nothing below 300 Hz.
double loudestMoment(const Tape& tape);

// Evens out loud and soft a little and brings the loudest moment to `loudness`, without clipping.
void balance(Tape& tape, bool isLoop, double loudness);

}  // namespace soundc
