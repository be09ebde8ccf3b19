#pragma once

#include "tools/soundc/AudioBuffer.h"
#include "tools/soundc/Score.h"

namespace soundc {

// Crops the buffer to a loop between two frames and blends its ends, so that it repeats seamlessly.
void crossfadeLoop(AudioBuffer& buffer, std::size_t begin, std::size_t end);

// Removes silence and everything beyond the specified length, and fades out the end. The first note is heard
// after `rest` seconds, regardless of the attack of its instrument.
void trim(AudioBuffer& buffer, const Sound& sound, double rest);

// Returns the loudness in LUFS of the loudest 400 ms on a phone, whose speaker plays little below 300 Hz.
double maxMomentaryLoudness(const AudioBuffer& buffer);

// Returns the loudness in LUFS of the whole buffer, averaged between a phone and headphones. For music, where
// a single loud beat is not representative.
double integratedLoudness(const AudioBuffer& buffer);

using Loudness = double (*)(const AudioBuffer&);

// Compresses the buffer slightly and sets its loudness, as measured by `loudnessOf`, to about `wanted`
// without clipping.
void normalize(AudioBuffer& buffer, bool isLoop, Loudness loudnessOf, double wanted);

}  // namespace soundc
