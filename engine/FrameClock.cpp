#include "engine/FrameClock.h"

#include <algorithm>
#include <cmath>

#include "engine/scene/Director.h"

namespace engine {
namespace {
constexpr double MIN_STALL_SECONDS = 0.1;
constexpr FrameClock::Ticks TICKS_AFTER_STALL{5, Director::TICK};
constexpr double MAX_TICK_SECONDS = 1.0 / 40;
// Frame times are limited to twice the mean before they enter it, but never to less than this. Otherwise the
// mean would recover slowly after frames without vsync, as when another window covers the game.
constexpr double MIN_OUTLIER_SECONDS = 1.0 / 120;
// Share of each new measurement in the mean, as measured times vary around those of the display. Also the
// share by which the ticks of a frame correct the simulated time.
constexpr double SMOOTHING = 0.05;
}  // namespace

FrameClock::Ticks FrameClock::ticksFor(double elapsed) {
    if (elapsed > MIN_STALL_SECONDS) {
        accumulator_ = 0;
        return TICKS_AFTER_STALL;
    }
    refreshSeconds_ +=
        (std::min(elapsed, std::max(2 * refreshSeconds_, MIN_OUTLIER_SECONDS)) - refreshSeconds_) * SMOOTHING;
    accumulator_ += elapsed;
    const double tickSeconds = refreshSeconds_ / std::ceil(refreshSeconds_ / MAX_TICK_SECONDS);
    const double count = std::max(1.0, std::round(elapsed / tickSeconds));
    // Corrects the difference between elapsed and simulated time gradually.
    const double length =
        std::max(tickSeconds + (accumulator_ / count - tickSeconds) * SMOOTHING, tickSeconds / 2);
    accumulator_ -= count * length;
    return {static_cast<int>(count), length};
}

}  // namespace engine
