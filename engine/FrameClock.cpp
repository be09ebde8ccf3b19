#include "engine/FrameClock.h"

#include <cmath>

namespace engine {
namespace {
constexpr int MOST_AT_ONCE = 5;
// On a display of the same rate as the ticks the measured times tremble about one tick. Taken as they are,
// now and then a frame would bring no tick and the next one two, which is seen as a jerk.
constexpr double TREMBLE = 0.15;
// A display whose frames are longer or shorter by more than this in the mean has a rate of its own. Taken for
// whole ticks they would slow the game down, or hurry it.
constexpr double SAME_RATE = 0.015;
}  // namespace

int FrameClock::ticksAfter(double elapsed) {
    const double frames = elapsed / tick_;
    const double whole = std::round(frames);
    const double rest = frames - whole;
    const bool isNearlyWhole = whole >= 1 && std::abs(rest) < TREMBLE;
    constexpr double WEIGHT = 0.02;  // of the newest frame
    if (isNearlyWhole) meanRest_ += (rest - meanRest_) * WEIGHT;
    waiting_ += isNearlyWhole && std::abs(meanRest_) < SAME_RATE ? whole : frames;
    if (waiting_ >= MOST_AT_ONCE + 1) waiting_ = MOST_AT_ONCE;
    constexpr double ROUNDING = 1e-6;
    const int due = static_cast<int>(waiting_ + ROUNDING);
    waiting_ -= due;
    return due;
}

}  // namespace engine
