#include "tools/soundc/Mastering.h"

#include <ebur128.h>

#include <algorithm>
#include <cmath>
#include <deque>
#include <memory>

namespace soundc {

namespace {

constexpr double MUSIC_LOUDNESS = -21, EFFECT_LOUDNESS = -17;  // LUFS: effects stand out from the music
constexpr float CEILING = 0.89f;                               // -1 dB
constexpr float SILENCE = 0.003f;                              // of the loudest sample
constexpr std::size_t SEAM = 1024;                             // frames over which a loop's ends are blended
constexpr std::ptrdiff_t REACH = 220;                          // frames: the limiter acts 5 ms around a peak

// Music by its whole length, effects by their loudest moment.
double loudnessOf(const Tape& tape, bool music) {
    struct Close {
        void operator()(ebur128_state* state) const { ebur128_destroy(&state); }
    };
    std::unique_ptr<ebur128_state, Close> state(ebur128_init(2, RATE, EBUR128_MODE_I));
    double loudest = -70, now = 0;
    const std::size_t step = RATE / 50;
    for (std::size_t at = 0; at < tape.frames(); at += step) {
        ebur128_add_frames_float(state.get(), &tape.samples[at * 2], std::min(step, tape.frames() - at));
        if (ebur128_loudness_momentary(state.get(), &now) == EBUR128_SUCCESS)
            loudest = std::max(loudest, now);
    }
    if (music) ebur128_loudness_global(state.get(), &now);
    return music ? now : loudest;
}

float peakAt(const Tape& tape, std::size_t frame) {
    return std::max(std::abs(tape.samples[frame * 2]), std::abs(tape.samples[frame * 2 + 1]));
}

// Turns the volume down around peaks, early and softly enough not to be heard. A loop is treated as
// the ring that it is.
void limit(Tape& tape, bool ring) {
    const auto frames = static_cast<std::ptrdiff_t>(tape.frames());
    const auto gainAt = [&](std::ptrdiff_t i) {
        if (!ring && (i < 0 || i >= frames)) return 1.0f;
        const float peak = peakAt(tape, static_cast<std::size_t>((i % frames + frames) % frames));
        return peak > CEILING ? CEILING / peak : 1.0f;
    };
    // lowest[k] = the least gain within REACH of frame k - REACH; their mean over the same reach never
    // lets a peak through.
    std::vector<float> lowest;
    std::deque<std::pair<std::ptrdiff_t, float>> window;
    for (std::ptrdiff_t i = -2 * REACH; i < frames + 2 * REACH; ++i) {
        const float gain = gainAt(i);
        while (!window.empty() && window.back().second >= gain) window.pop_back();
        window.push_back({i, gain});
        if (window.front().first < i - 2 * REACH) window.pop_front();
        if (i >= 0) lowest.push_back(window.front().second);
    }
    double sum = 0;
    for (std::ptrdiff_t i = 0; i < 2 * REACH; ++i) sum += lowest[static_cast<std::size_t>(i)];
    for (std::ptrdiff_t i = 0; i < frames; ++i) {
        sum += lowest[static_cast<std::size_t>(i + 2 * REACH)];
        const auto gain = static_cast<float>(sum / (2 * REACH + 1));
        sum -= lowest[static_cast<std::size_t>(i)];
        tape.samples[static_cast<std::size_t>(i) * 2] *= gain;
        tape.samples[static_cast<std::size_t>(i) * 2 + 1] *= gain;
    }
}

}  // namespace

void closeLoop(Tape& tape, std::size_t round) {
    for (std::size_t i = 0; i < std::min(SEAM, round) * 2; ++i) {
        const auto part = static_cast<float>(i / 2) / static_cast<float>(SEAM);
        float& begin = tape.samples[round * 2 + i];
        begin = begin * part + tape.samples[round * 4 + i] * (1 - part);
    }
    tape.cut(round, round * 2);
}

void trim(Tape& tape, const Sound& sound) {
    float loudest = 0;
    for (float sample : tape.samples) loudest = std::max(loudest, std::abs(sample));
    std::size_t begin = 0, end = tape.frames();
    while (end > 1 && peakAt(tape, end - 1) <= loudest * SILENCE) --end;
    while (begin + 1 < end && peakAt(tape, begin) <= loudest * SILENCE) ++begin;
    if (sound.length) end = std::min(begin + framesIn(*sound.length), tape.frames());
    tape.cut(begin, end);

    const std::size_t fade = std::min(framesIn(sound.fade), tape.frames());
    for (std::size_t i = 0; i < fade; ++i) {
        const auto part = static_cast<float>(i) / static_cast<float>(fade);
        const std::size_t frame = tape.frames() - 1 - i;
        tape.samples[frame * 2] *= part;
        tape.samples[frame * 2 + 1] *= part;
    }
}

void balance(Tape& tape, const Sound& sound) {
    const bool music = tape.frames() > RATE * 8;
    const double wanted = (music ? MUSIC_LOUDNESS : EFFECT_LOUDNESS) + sound.level;
    const auto gain = static_cast<float>(std::pow(10, (wanted - loudnessOf(tape, music)) / 20));
    for (float& sample : tape.samples) sample *= gain;
    limit(tape, sound.loop);
}

}  // namespace soundc
