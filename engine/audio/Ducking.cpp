#include "engine/audio/Ducking.h"

namespace engine {

EffectWeight weightOf(std::span<const std::int16_t> effect) {
    constexpr double SAMPLES_A_SECOND = 44100 * 2;
    constexpr double PHRASE = 1.75, CELEBRATION = 3;  // seconds; coins of a small win are no phrase
    constexpr double FAINT = 0.0015, LOUD = 0.0025;   // mean power: -28 and -26 dB

    const double seconds = static_cast<double>(effect.size()) / SAMPLES_A_SECOND;
    if (seconds < PHRASE) return EffectWeight::Touch;
    double power = 0;
    for (const double sample : effect) power += sample * sample;
    power /= static_cast<double>(effect.size()) * 32768 * 32768;
    if (power < FAINT) return EffectWeight::Touch;
    return seconds < CELEBRATION || power < LOUD ? EffectWeight::Phrase : EffectWeight::Celebration;
}

EffectWeight weightAfter(double seconds, EffectWeight weight) {
    constexpr double BEGINNING = 0.5;  // seconds
    return weight == EffectWeight::Phrase && seconds > BEGINNING ? EffectWeight::Touch : weight;
}

}  // namespace engine
