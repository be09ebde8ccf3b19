/*
 * Computes notes of simple synthesized voices sample by sample and adds them to a buffer. In
 * addWaveNote, each sample goes from an oscillator or noise through optional parallel resonances,
 * then through the envelope and tremolo, and is panned to both channels. Pitch and filters are
 * updated every 16 frames, while phase and filter memory run on without a break. A note depends on
 * its own start and not on its offset, so that its copies in two passes of a loop match.
 */
#include "tools/soundc/WaveVoice.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>

namespace soundc {

namespace {

constexpr double TWO_PI = 2 * std::numbers::pi;

// Band-pass filter with a variable centre frequency.
class Resonance {
  public:
    // Sets the coefficients but keeps the past samples, so that the frequency can glide without
    // clicks. The clamp keeps the centre below half the sample rate. The sharpness must be above
    // 0, as it is a divisor.
    void tune(double hz, double sharpness) {
        const double w = TWO_PI * std::clamp(hz, 20.0, SAMPLE_RATE * 0.45) / SAMPLE_RATE;
        const double alpha = std::sin(w) / (2 * sharpness);
        b_ = alpha / (1 + alpha);
        a1_ = -2 * std::cos(w) / (1 + alpha);
        a2_ = (1 - alpha) / (1 + alpha);
    }

    double pass(double x) {
        const double y = b_ * (x - x2_) - a1_ * y1_ - a2_ * y2_;
        x2_ = x1_;
        x1_ = x;
        y2_ = y1_;
        return y1_ = y;
    }

  private:
    double b_ = 0, a1_ = 0, a2_ = 0, x1_ = 0, x2_ = 0, y1_ = 0, y2_ = 0;
};

// Returns a correction that smooths the jump of a saw or square wave over two samples. Without it, high notes
// have audible aliasing.
double polyBlep(double phase, double step) {
    // Just after the jump, the correction rises from -1 to 0; just before it, from 0 to 1.
    // Subtracted from a saw, it pulls both sides of the jump towards 0.
    if (phase < step) {
        const double t = phase / step;
        return t + t - t * t - 1;
    }
    if (phase > 1 - step) {
        const double t = (phase - 1) / step;
        return t * t + t + t + 1;
    }
    return 0;
}

double oscillate(Wave::Shape shape, double phase, double step) {
    const double saw = 2 * phase - 1 - polyBlep(phase, step);
    switch (shape) {
        case Wave::Shape::Sine:
            return std::sin(TWO_PI * phase);
        case Wave::Shape::Triangle:
            return 4 * std::abs(phase - 0.5) - 1;
        case Wave::Shape::Saw:
            return saw;
        case Wave::Shape::Square: {
            const double half = std::fmod(phase + 0.5, 1.0);
            // The difference of two saws half a period apart is a square: at phase 0.25 it is -0.5
            // - 0.5 = -1, at 0.75 it is 1.
            return saw - (2 * half - 1 - polyBlep(half, step));
        }
        case Wave::Shape::Noise:
            break;
    }
    return 0;
}

double envelope(const Wave& wave, double t, double held) {
    // The lower limit of 1 ms prevents a division by zero.
    double level = std::min(1.0, t / std::max(wave.attack, 0.001));
    if (wave.decay > 0) level *= std::exp(-6.9 * t / wave.decay);  // -60 dB after `decay`
    // The release scales the level reached so far down in a straight line: with a release of 0.2
    // s, half is left 0.1 s after the end of the note.
    if (t > held) level *= std::max(0.0, 1 - (t - held) / std::max(wave.release, 0.001));
    return level;
}

}  // namespace

void addWaveNote(AudioBuffer& buffer, const Note& note, double offset) {
    const Instrument& instrument = *note.instrument;
    const Wave& wave = instrument.wave;
    const double held = note.end - note.start;
    // Signed, because a note of the previous pass can begin before the buffer.
    const auto begin = static_cast<std::ptrdiff_t>(std::lround((note.start + offset) * SAMPLE_RATE));
    const auto end = std::min(begin + static_cast<std::ptrdiff_t>(toFrames(held + wave.release)),
                              static_cast<std::ptrdiff_t>(buffer.frames()));
    if (end <= 0) return;
    const double loudness = 0.25 * instrument.volume / 100.0 * note.velocity / 96.0;
    // Maps the pan to a quarter circle, which keeps the total power constant. In the centre, both
    // factors are 1 before loudness; at -100, the left one is 1.41 and the right one 0.
    const double angle = (instrument.pan + 100) / 200.0 * TWO_PI / 4;
    const double left = std::cos(angle) * std::numbers::sqrt2 * loudness;
    const double right = std::sin(angle) * std::numbers::sqrt2 * loudness;

    std::minstd_rand generator(
        static_cast<unsigned>(note.key * 1000 + static_cast<int>(note.start * 100) + 1));
    std::uniform_real_distribution<double> noise(-1, 1);
    const bool allNoise = wave.shape == Wave::Shape::Noise;
    // Noise without formants gets one resonance at the pitch of the note, as it would have no
    // pitch otherwise. Other shapes without formants stay unfiltered.
    std::vector<Resonance> resonances(allNoise && wave.formants.empty() ? 1 : wave.formants.size());
    double phase = 0, step = 0;

    for (std::ptrdiff_t frame = begin; frame < end; ++frame) {
        const double t = static_cast<double>(frame - begin) / SAMPLE_RATE;
        const double part = std::min(1.0, t / held);
        // Counted from the start of the note, so that the first frame already sets the step and
        // tunes the filters.
        if ((frame - begin) % 16 == 0) {
            const double bend = wave.bend.at(part) + wave.vibrato * std::sin(TWO_PI * wave.vibratoRate * t);
            // Key 69 is 440 Hz, and 12 semitones double the frequency: key 57 gives 220 Hz. The
            // bend is in semitones too.
            const double hz = 440 * std::exp2((note.key - 69 + bend) / 12);
            step = hz / SAMPLE_RATE;
            for (std::size_t f = 0; f < resonances.size(); ++f) {
                resonances[f].tune(wave.formants.empty() ? hz : wave.formants[f].at(part), wave.sharpness);
            }
        }
        phase = std::fmod(phase + step, 1.0);
        double value = allNoise ? noise(generator)
                                : oscillate(wave.shape, phase, step) * (1 - wave.breath) +
                                      noise(generator) * wave.breath;
        if (!resonances.empty()) {
            double through = 0, weight = 1;
            for (Resonance& resonance : resonances) {
                through += resonance.pass(value) * weight;
                weight *= 0.6;  // each resonance is weaker than the one before
            }
            value = through * 2;
        }
        value *= envelope(wave, t, held) *
                 (1 - wave.tremolo * 0.5 * (1 + std::sin(TWO_PI * wave.tremoloRate * t)));
        // Skipped only here, after phase, noise and filters have advanced, so that a note cut by
        // the start of the buffer continues as if it had been heard from its beginning.
        if (frame < 0) continue;
        float* sample = &buffer.samples[static_cast<std::size_t>(frame) * 2];
        sample[0] += static_cast<float>(value * left);
        sample[1] += static_cast<float>(value * right);
    }
}

}  // namespace soundc
