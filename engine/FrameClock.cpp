#include "engine/FrameClock.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Director.h"

namespace engine {
namespace {
constexpr double PAUSE = 0.1;
constexpr FrameClock::Ticks AFTER_PAUSE{5, Director::TICK};
constexpr double LONGEST = 1.0 / 40;
// One that has not waited for its display for a while, covered by another window, is soon back in step.
constexpr double SURELY_SHOWN = 1.0 / 120;
// The measured times tremble about those of the display: each new one counts for so much.
constexpr double WEIGHT = 0.05;
}  // namespace

FrameClock::Ticks FrameClock::ticksAfter(double elapsed) {
    if (elapsed > PAUSE) {
        owed_ = 0;
        return AFTER_PAUSE;
    }
    frame_ += (std::min(elapsed, std::max(2 * frame_, SURELY_SHOWN)) - frame_) * WEIGHT;
    owed_ += elapsed;
    const double usual = frame_ / std::ceil(frame_ / LONGEST);
    const double count = std::max(1.0, std::round(elapsed / usual));
    // Little by little what is owed is made good, or what has been played too soon.
    const double length = std::max(usual + (owed_ / count - usual) * WEIGHT, usual / 2);
    owed_ -= count * length;
    return {static_cast<int>(count), length};
}

}  // namespace engine
