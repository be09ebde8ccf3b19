#include "engine/audio/Ducking.h"

namespace engine {

Ducking duckingOf(std::span<const std::int16_t> effect) {
    constexpr double SAMPLES_PER_SECOND = 44100 * 2;
    constexpr double MIN_LIGHT_SECONDS = 1.75, MIN_STRONG_SECONDS = 3;
    constexpr double MIN_LIGHT_POWER = 0.0015, MIN_STRONG_POWER = 0.0025;  // mean power: -28 and -26 dB

    const double seconds = static_cast<double>(effect.size()) / SAMPLES_PER_SECOND;
    if (seconds < MIN_LIGHT_SECONDS) return Ducking::None;  // like the coins of a small win
    double power = 0;
    for (const double sample : effect) power += sample * sample;
    power /= static_cast<double>(effect.size()) * 32768 * 32768;
    if (power < MIN_LIGHT_POWER) return Ducking::None;
    return seconds < MIN_STRONG_SECONDS || power < MIN_STRONG_POWER ? Ducking::Light : Ducking::Strong;
}

Ducking duckingAfter(double seconds, Ducking ducking) {
    constexpr double LIGHT_DUCKING_SECONDS = 0.5;
    return ducking == Ducking::Light && seconds > LIGHT_DUCKING_SECONDS ? Ducking::None : ducking;
}

}  // namespace engine
