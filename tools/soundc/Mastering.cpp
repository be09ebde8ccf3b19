#include "tools/soundc/Mastering.h"

#include <ebur128.h>

#include <algorithm>
#include <cmath>
#include <deque>
#include <memory>
#include <numbers>
#include <utility>

namespace soundc {

namespace {

constexpr float CEILING = 0.89f;                  // -1 dB
constexpr double COMPRESSION_RANGE_DB = 6;        // dB below the loudest moment where compression begins
constexpr float SILENCE = 0.003f;                 // relative to the loudest sample
constexpr std::size_t CROSSFADE_FRAMES = 1024;    // length of the blend at the ends of a loop
constexpr std::ptrdiff_t LOOKAHEAD_FRAMES = 220;  // 5 ms; a peak lowers the gain 10 ms before and after it

constexpr double MIN_PHONE_HZ = 300;
constexpr double MIN_HZ = 45;  // lower frequencies are hardly audible, but reduce the headroom

// Second-order Butterworth high-pass filter.
class HighPass {
  public:
    explicit HighPass(double hz) {
        const double w = 2 * std::numbers::pi * hz / SAMPLE_RATE;
        const double alpha = std::sin(w) / std::numbers::sqrt2;
        const double cosine = std::cos(w);
        b_ = (1 + cosine) / 2 / (1 + alpha);
        a1_ = -2 * cosine / (1 + alpha);
        a2_ = (1 - alpha) / (1 + alpha);
    }

    float pass(float x) {
        const double y = b_ * (x - 2 * x1_ + x2_) - a1_ * y1_ - a2_ * y2_;
        x2_ = std::exchange(x1_, x);
        y2_ = std::exchange(y1_, y);
        return static_cast<float>(y);
    }

  private:
    double b_, a1_, a2_, x1_ = 0, x2_ = 0, y1_ = 0, y2_ = 0;
};

// Filters a buffer. A loop is filtered twice, so that the state at its beginning matches that at its end.
void highPass(double hz, AudioBuffer& buffer, bool isLoop) {
    for (std::size_t side : {0, 1}) {
        HighPass filter(hz);
        for (std::size_t i = side; isLoop && i < buffer.samples.size(); i += 2)
            filter.pass(buffer.samples[i]);
        for (std::size_t i = side; i < buffer.samples.size(); i += 2)
            buffer.samples[i] = filter.pass(buffer.samples[i]);
    }
}

void amplify(AudioBuffer& buffer, double decibels) {
    const auto gain = static_cast<float>(std::pow(10, decibels / 20));
    for (float& sample : buffer.samples) sample *= gain;
}

float peakAt(const AudioBuffer& buffer, std::size_t frame) {
    return std::max(std::abs(buffer.samples[frame * 2]), std::abs(buffer.samples[frame * 2 + 1]));
}

bool isClipped(const AudioBuffer& buffer) {
    return std::ranges::any_of(buffer.samples, [](float sample) { return std::abs(sample) > CEILING; });
}

// Reduces the volume around peaks, gradually enough to be inaudible. At the ends of a loop, the reduction
// continues at the other end.
void limit(AudioBuffer& buffer, bool isLoop) {
    const auto frames = static_cast<std::ptrdiff_t>(buffer.frames());
    const auto gainAt = [&](std::ptrdiff_t i) {
        if (!isLoop && (i < 0 || i >= frames)) return 1.0f;
        const float peak = peakAt(buffer, static_cast<std::size_t>((i % frames + frames) % frames));
        return peak > CEILING ? CEILING / peak : 1.0f;
    };
    // lowest[k] is the minimum gain within LOOKAHEAD_FRAMES of frame k - LOOKAHEAD_FRAMES. Averaging it over
    // the same range is smooth and still limits every peak.
    std::vector<float> lowest;
    std::deque<std::pair<std::ptrdiff_t, float>> window;
    for (std::ptrdiff_t i = -2 * LOOKAHEAD_FRAMES; i < frames + 2 * LOOKAHEAD_FRAMES; ++i) {
        const float gain = gainAt(i);
        while (!window.empty() && window.back().second >= gain) window.pop_back();
        window.push_back({i, gain});
        if (window.front().first < i - 2 * LOOKAHEAD_FRAMES) window.pop_front();
        if (i >= 0) lowest.push_back(window.front().second);
    }
    double sum = 0;
    for (std::ptrdiff_t i = 0; i < 2 * LOOKAHEAD_FRAMES; ++i) sum += lowest[static_cast<std::size_t>(i)];
    for (std::ptrdiff_t i = 0; i < frames; ++i) {
        sum += lowest[static_cast<std::size_t>(i + 2 * LOOKAHEAD_FRAMES)];
        const auto gain = static_cast<float>(sum / (2 * LOOKAHEAD_FRAMES + 1));
        sum -= lowest[static_cast<std::size_t>(i)];
        buffer.samples[static_cast<std::size_t>(i) * 2] *= gain;
        buffer.samples[static_cast<std::size_t>(i) * 2 + 1] *= gain;
    }
}

// Compresses everything above the threshold (in dB) by 2:1. A loop is measured once before, so that the level
// at its beginning matches that at its end.
void compress(AudioBuffer& buffer, bool isLoop, double threshold) {
    const double maxPower = std::pow(10, threshold / 10);
    const double attack = 1 - std::exp(-1 / (0.02 * SAMPLE_RATE)),
                 release = 1 - std::exp(-1 / (0.3 * SAMPLE_RATE));
    double power = 0;
    for (int round = isLoop ? 0 : 1; round < 2; ++round) {
        for (std::size_t i = 0; i < buffer.samples.size(); i += 2) {
            float &left = buffer.samples[i], &right = buffer.samples[i + 1];
            const double now = left * left + right * right;
            power += (now - power) * (now > power ? attack : release);
            if (round == 0 || power <= maxPower) continue;
            const auto gain = static_cast<float>(std::pow(maxPower / power, 0.25));
            left *= gain;
            right *= gain;
        }
    }
}

AudioBuffer simulatePhone(AudioBuffer buffer) {
    for (int slope = 0; slope < 2; ++slope) highPass(MIN_PHONE_HZ, buffer, false);
    return buffer;
}

struct MeterDeleter {
    void operator()(ebur128_state* state) const { ebur128_destroy(&state); }
};
using Meter = std::unique_ptr<ebur128_state, MeterDeleter>;

Meter createMeter(int mode) {
    return Meter(ebur128_init(2, SAMPLE_RATE, mode));
}

}  // namespace

void crossfadeLoop(AudioBuffer& buffer, std::size_t begin, std::size_t end) {
    for (std::size_t i = 0; i < std::min(CROSSFADE_FRAMES, end - begin) * 2; ++i) {
        const auto part = static_cast<float>(i / 2) / static_cast<float>(CROSSFADE_FRAMES);
        float& sample = buffer.samples[begin * 2 + i];
        sample = sample * part + buffer.samples[end * 2 + i] * (1 - part);
    }
    buffer.crop(begin, end);
}

void trim(AudioBuffer& buffer, const Sound& sound, double rest) {
    float loudest = 0;
    for (float sample : buffer.samples) loudest = std::max(loudest, std::abs(sample));
    std::size_t begin = 0, end = buffer.frames();
    while (end > 1 && peakAt(buffer, end - 1) <= loudest * SILENCE) --end;
    while (begin + 1 < end && peakAt(buffer, begin) <= loudest * SILENCE) ++begin;
    begin -= std::min(begin, toFrames(rest));
    if (sound.length) end = std::min(begin + toFrames(*sound.length), buffer.frames());
    buffer.crop(begin, end);

    const std::size_t fade = std::min(toFrames(sound.fade), buffer.frames());
    for (std::size_t i = 0; i < fade; ++i) {
        const auto part = static_cast<float>(i) / static_cast<float>(fade);
        const std::size_t frame = buffer.frames() - 1 - i;
        buffer.samples[frame * 2] *= part;
        buffer.samples[frame * 2 + 1] *= part;
    }
}

double maxMomentaryLoudness(const AudioBuffer& buffer) {
    const AudioBuffer audible = simulatePhone(buffer);
    const Meter meter = createMeter(EBUR128_MODE_M);
    double loudest = -70, now = 0;
    const std::size_t step = SAMPLE_RATE / 50;
    for (std::size_t at = 0; at < audible.frames(); at += step) {
        ebur128_add_frames_float(meter.get(), &audible.samples[at * 2],
                                 std::min(step, audible.frames() - at));
        if (ebur128_loudness_momentary(meter.get(), &now) == EBUR128_SUCCESS)
            loudest = std::max(loudest, now);
    }
    return loudest;
}

double integratedLoudness(const AudioBuffer& buffer) {
    double sum = 0;
    for (const AudioBuffer& audible : {simulatePhone(buffer), buffer}) {
        const Meter meter = createMeter(EBUR128_MODE_I);
        double loudness = 0;
        ebur128_add_frames_float(meter.get(), audible.samples.data(), audible.frames());
        ebur128_loudness_global(meter.get(), &loudness);
        sum += std::max(loudness, -70.0);
    }
    return sum / 2;
}

void normalize(AudioBuffer& buffer, bool isLoop, Loudness loudnessOf, double wanted) {
    highPass(MIN_HZ, buffer, isLoop);
    compress(buffer, isLoop, maxMomentaryLoudness(buffer) - COMPRESSION_RANGE_DB);
    for (int i = 0; i < 3; ++i) {
        amplify(buffer, wanted - loudnessOf(buffer));
        if (!isClipped(buffer)) return;
        limit(buffer, isLoop);  // reduces the loudness a little, hence the loop
    }
}

}  // namespace soundc
