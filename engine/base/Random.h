#pragma once

#include <cstdint>
#include <random>

namespace engine {

// All visual chance comes from one seedable generator, so that a play can be repeated.
class Random {
  public:
    explicit Random(std::uint64_t seed = 1) : generator_(seed) {}

    // A whole number from first to last, both included.
    int whole(int first, int last);
    // A real number in [0, 1).
    double real();
    double real(double from, double to) { return from + (to - from) * real(); }

  private:
    std::mt19937_64 generator_;
};

}  // namespace engine
