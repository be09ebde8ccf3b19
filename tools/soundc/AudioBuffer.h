/*
 * Keeps stereo audio in one float vector where frame f occupies samples 2f and 2f + 1, so frame
 * positions are doubled before they index it.
 */
#pragma once

#include <cstddef>
#include <vector>

namespace soundc {

constexpr int SAMPLE_RATE = 44100;

// Stereo sound with interleaved left and right samples.
struct AudioBuffer {
    std::vector<float> samples;

    explicit AudioBuffer(std::size_t frames = 0) : samples(frames * 2) {}
    std::size_t frames() const { return samples.size() / 2; }
    void crop(std::size_t begin, std::size_t end) {
        samples.assign(samples.begin() + static_cast<std::ptrdiff_t>(begin * 2),
                       samples.begin() + static_cast<std::ptrdiff_t>(end * 2));
    }
};

// Adding 0.5 makes the truncating cast round to the nearest frame: 0.03 s becomes 1323.
inline std::size_t toFrames(double seconds) {
    return static_cast<std::size_t>(seconds * SAMPLE_RATE + 0.5);
}

}  // namespace soundc
