#pragma once

#include <cstdint>
#include <span>

namespace engine {

// How much an effect wants to be heard by itself: music steps back a little for a phrase, far for a
// celebration.
enum class Ducking { None, Light, Strong };

// Celebrations are long and loud; what is short or mostly rings out is a touch. Samples are those of both
// sides in turn.
Ducking duckingOf(std::span<const std::int16_t> effect);

// What an effect still weighs when it has sounded for so many seconds: a phrase needs room to begin, a
// celebration to its end.
Ducking duckingAfter(double seconds, Ducking ducking);

}  // namespace engine
