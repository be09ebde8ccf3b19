#pragma once

#include <cstdint>
#include <span>

namespace engine {

// How much an effect lowers the music: a little for a phrase, strongly for a celebration.
enum class Ducking { None, Light, Strong };

// Returns the ducking that an effect needs, by its length and loudness: celebrations are long and loud. The
// samples are interleaved stereo.
Ducking duckingOf(std::span<const std::int16_t> effect);

// Returns the ducking that is left when an effect has played for so many seconds. Light ducking ends early,
// strong ducking lasts as long as the effect.
Ducking duckingAfter(double seconds, Ducking ducking);

}  // namespace engine
