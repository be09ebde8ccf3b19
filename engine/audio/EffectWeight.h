#pragma once

#include <cstdint>
#include <span>

namespace engine {

// How much an effect wants to be heard by itself: music steps back a little for a phrase, far for a
// celebration.
enum class EffectWeight { Touch, Phrase, Celebration };

// Celebrations are long and loud. Samples are those of both sides in turn.
EffectWeight weightOf(std::span<const std::int16_t> effect);

}  // namespace engine
