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

constexpr float CEILING = 0.89f;       // -1 dB
constexpr double COMPRESSED = 6;       // dB below the loudest moment from where on it is held back
constexpr float SILENCE = 0.003f;      // of the loudest sample
constexpr std::size_t SEAM = 1024;     // frames over which a loop's ends are blended
constexpr std::ptrdiff_t REACH = 220;  // frames: the limiter acts 5 ms around a peak

constexpr double PHONE_BASS = 300;  // Hz
constexpr double DEEPEST = 45;      // Hz: what lies below only eats headroom

// A second-order high-pass (Butterworth).
class HighPass {
  public:
    explicit HighPass(double hz) {
        const double w = 2 * std::numbers::pi * hz / RATE;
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

// A loop goes round twice: the second time it begins as it ended.
void cutBelow(double hz, Tape& tape, bool isLoop) {
    for (std::size_t side : {0, 1}) {
        HighPass filter(hz);
        for (std::size_t i = side; isLoop && i < tape.samples.size(); i += 2) filter.pass(tape.samples[i]);
        for (std::size_t i = side; i < tape.samples.size(); i += 2)
            tape.samples[i] = filter.pass(tape.samples[i]);
    }
}

void amplify(Tape& tape, double decibels) {
    const auto gain = static_cast<float>(std::pow(10, decibels / 20));
    for (float& sample : tape.samples) sample *= gain;
}

float peakAt(const Tape& tape, std::size_t frame) {
    return std::max(std::abs(tape.samples[frame * 2]), std::abs(tape.samples[frame * 2 + 1]));
}

bool isClipped(const Tape& tape) {
    return std::ranges::any_of(tape.samples, [](float sample) { return std::abs(sample) > CEILING; });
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

// Above the threshold only half of what a passage gains in loudness is left.
void compress(Tape& tape, bool isLoop, double threshold) {
    const double limit = std::pow(10, threshold / 10);
    const double rise = 1 - std::exp(-1 / (0.02 * RATE)), fall = 1 - std::exp(-1 / (0.3 * RATE));
    double power = 0;
    for (int round = isLoop ? 0 : 1; round < 2; ++round) {
        for (std::size_t i = 0; i < tape.samples.size(); i += 2) {
            float &left = tape.samples[i], &right = tape.samples[i + 1];
            const double now = left * left + right * right;
            power += (now - power) * (now > power ? rise : fall);
            if (round == 0 || power <= limit) continue;
            const auto gain = static_cast<float>(std::pow(limit / power, 0.25));
            left *= gain;
            right *= gain;
        }
    }
}

Tape onPhone(Tape tape) {
    for (int slope = 0; slope < 2; ++slope) cutBelow(PHONE_BASS, tape, false);
    return tape;
}

struct CloseMeter {
    void operator()(ebur128_state* state) const { ebur128_destroy(&state); }
};
using Meter = std::unique_ptr<ebur128_state, CloseMeter>;

Meter newMeter(int mode) {
    return Meter(ebur128_init(2, RATE, mode));
}

}  // namespace

void closeLoop(Tape& tape, std::size_t begin, std::size_t end) {
    for (std::size_t i = 0; i < std::min(SEAM, end - begin) * 2; ++i) {
        const auto part = static_cast<float>(i / 2) / static_cast<float>(SEAM);
        float& sample = tape.samples[begin * 2 + i];
        sample = sample * part + tape.samples[end * 2 + i] * (1 - part);
    }
    tape.cut(begin, end);
}

void trim(Tape& tape, const Sound& sound, double rest) {
    float loudest = 0;
    for (float sample : tape.samples) loudest = std::max(loudest, std::abs(sample));
    std::size_t begin = 0, end = tape.frames();
    while (end > 1 && peakAt(tape, end - 1) <= loudest * SILENCE) --end;
    while (begin + 1 < end && peakAt(tape, begin) <= loudest * SILENCE) ++begin;
    begin -= std::min(begin, framesIn(rest));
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

double loudestMoment(const Tape& tape) {
    const Tape heard = onPhone(tape);
    const Meter meter = newMeter(EBUR128_MODE_M);
    double loudest = -70, now = 0;
    const std::size_t step = RATE / 50;
    for (std::size_t at = 0; at < heard.frames(); at += step) {
        ebur128_add_frames_float(meter.get(), &heard.samples[at * 2], std::min(step, heard.frames() - at));
        if (ebur128_loudness_momentary(meter.get(), &now) == EBUR128_SUCCESS)
            loudest = std::max(loudest, now);
    }
    return loudest;
}

double wholeLoudness(const Tape& tape) {
    double sum = 0;
    for (const Tape& heard : {onPhone(tape), tape}) {
        const Meter meter = newMeter(EBUR128_MODE_I);
        double loudness = 0;
        ebur128_add_frames_float(meter.get(), heard.samples.data(), heard.frames());
        ebur128_loudness_global(meter.get(), &loudness);
        sum += std::max(loudness, -70.0);
    }
    return sum / 2;
}

void balance(Tape& tape, bool isLoop, Loudness loudnessOf, double wanted) {
    cutBelow(DEEPEST, tape, isLoop);
    compress(tape, isLoop, loudestMoment(tape) - COMPRESSED);
    for (int i = 0; i < 3; ++i) {
        amplify(tape, wanted - loudnessOf(tape));
        if (!isClipped(tape)) return;
        limit(tape, isLoop);  // it takes a little away: another round
    }
}

}  // namespace soundc
