#pragma once

#include <filesystem>

#include "tools/soundc/Arranger.h"
#include "tools/soundc/AudioBuffer.h"
#include "tools/soundc/Score.h"

namespace soundc {

// Returns the parts of the score that affect a sound, and the version of the renderer, as one text.
std::string renderKeyOf(const Sound& sound, const Score& score);

// Renders a sound and writes it below `output`. All of its folders share one file.
void renderSound(const Sound& sound, const Score& score, const std::filesystem::path& output);

// Renders one pass of a loop. It begins with the notes that still sound from the previous pass.
AudioBuffer synthesizeLoop(const Arrangement& arrangement);

// Whether the sound is a loop without a loudness step of its own.
bool isMusic(const Sound& sound);

// Returns the target loudness in LUFS: of the whole sound for music, of the loudest moment for other sounds.
double targetLoudness(const Sound& sound, const Score& score);

}  // namespace soundc
