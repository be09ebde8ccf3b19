#include "engine/audio/EffectWeight.h"

namespace engine {

EffectWeight weightOf(std::span<const std::int16_t> effect) {
    constexpr double SAMPLES_A_SECOND = 44100 * 2;
    constexpr double PHRASE = 1.75, CELEBRATION = 3;  // seconds; coins of a small win are no phrase
    constexpr double LOUD = 0.0025;                   // mean power: -26 dB

    const double seconds = static_cast<double>(effect.size()) / SAMPLES_A_SECOND;
    if (seconds < PHRASE) return EffectWeight::Touch;
    if (seconds < CELEBRATION) return EffectWeight::Phrase;
    double power = 0;
    for (const double sample : effect) power += sample * sample;
    power /= static_cast<double>(effect.size()) * 32768 * 32768;
    return power < LOUD ? EffectWeight::Phrase : EffectWeight::Celebration;
}

}  // namespace engine
