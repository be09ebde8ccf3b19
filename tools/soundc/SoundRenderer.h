#pragma once

#include <filesystem>

#include "tools/soundc/Arranger.h"
#include "tools/soundc/AudioBuffer.h"
#include "tools/soundc/Score.h"

namespace soundc {

// Everything that decides how a sound comes out, as one text.
std::string renderKeyOf(const Sound& sound, const Score& score);

// Plays, cuts and balances one sound and writes it below `output`. Its folders share one file.
void renderSound(const Sound& sound, const Score& score, const std::filesystem::path& output);

// One round, which begins with what still rings of the round before.
AudioBuffer synthesizeLoop(const Arrangement& arrangement);

// A loop, unless its score gives it the loudness of an effect.
bool isMusic(const Sound& sound);

// LUFS by the ladder: of all of it for music, else of its loudest moment.
double targetLoudness(const Sound& sound, const Score& score);

}  // namespace soundc
