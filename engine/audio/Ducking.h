#pragma once

#include <cstdint>
#include <span>

namespace engine {

// How much an effect wants to be heard by itself: music steps back a little for a phrase, far for a
// celebration.
enum class EffectWeight { Touch, Phrase, Celebration };

// Celebrations are long and loud; what is short or mostly rings out is a touch. Samples are those of both
// sides in turn.
EffectWeight weightOf(std::span<const std::int16_t> effect);

// What an effect still weighs when it has sounded for so many seconds: a phrase needs room to begin, a
// celebration to its end.
EffectWeight weightAfter(double seconds, EffectWeight weight);

}  // namespace engine
