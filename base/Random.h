#pragma once

#include <cstddef>
#include <cstdint>
#include <random>
#include <utility>
#include <vector>

namespace base {

// Generates random numbers that depend only on the seed, so that a game can be repeated.
class Random {
  public:
    explicit Random(std::uint64_t seed = 1) : generator_(seed) {}

    // Returns a number from 0 to count - 1.
    int below(int count) {
        return static_cast<int>((generator_() >> 32) * static_cast<std::uint64_t>(count) >> 32);
    }

    // Returns a number from first to last, both included.
    int whole(int first, int last) { return std::uniform_int_distribution<int>(first, last)(generator_); }

    // Returns a number in [0, 1).
    double real() { return std::uniform_real_distribution<double>(0.0, 1.0)(generator_); }
    double real(double from, double to) { return from + (to - from) * real(); }

    double seconds(double shortest, double longest) { return shortest + (longest - shortest) * fraction(); }
    bool chance(double probability) { return fraction() < probability; }

    template <class T>
    const T& pick(const std::vector<T>& from) {
        return from[static_cast<std::size_t>(below(static_cast<int>(from.size())))];
    }

    template <class T>
    void shuffle(std::vector<T>& items) {
        for (std::size_t i = items.size(); i > 1; --i)
            std::swap(items[i - 1], items[static_cast<std::size_t>(below(static_cast<int>(i)))]);
    }

  private:
    // Returns a number in [0, 1) that differs from real() in the last bit. The server's outcomes for a given
    // seed depend on it.
    double fraction() { return static_cast<double>(generator_() >> 11) * 0x1.0p-53; }

    std::mt19937_64 generator_;
};

}  // namespace base
