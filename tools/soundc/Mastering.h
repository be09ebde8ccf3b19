#pragma once

#include "tools/soundc/AudioBuffer.h"
#include "tools/soundc/Score.h"

namespace soundc {

// Cuts out the round between two frames, so that its end runs into its own beginning.
void crossfadeLoop(AudioBuffer& buffer, std::size_t begin, std::size_t end);

// Cuts silence and what lies past the wanted length, and fades the end out. The first note is heard after
// `rest` seconds, however long its instrument takes to speak.
void trim(AudioBuffer& buffer, const Sound& sound, double rest);

// LUFS of the loudest 400 ms as a phone plays them: its speaker gives nothing below 300 Hz.
double maxMomentaryLoudness(const AudioBuffer& buffer);

// LUFS of all of it, halfway between what a phone plays and what headphones do. For music: one loud beat says
// nothing about a tune.
double integratedLoudness(const AudioBuffer& buffer);

// Evens out loud and soft a little and brings what `loudnessOf` measures to `wanted`, without clipping.
using Loudness = double (*)(const AudioBuffer&);
void normalize(AudioBuffer& buffer, bool isLoop, Loudness loudnessOf, double wanted);

}  // namespace soundc
