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
    int whole(int first, int last) { return first + below(last - first + 1); }

    // Returns a number in [0, 1).
    double real() { return static_cast<double>(generator_() >> 11) * 0x1.0p-53; }
    double real(double from, double to) { return from + (to - from) * real(); }

    bool chance(double probability) { return real() < probability; }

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
    std::mt19937_64 generator_;
};

}  // namespace base
