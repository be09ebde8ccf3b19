#pragma once

#include <cmath>
#include <utility>

namespace engine {

// Statistics of the time that each frame takes: the game's own work and its waits. The driver's time is left
// out, as it differs between devices; a millisecond for each uploaded megabyte replaces it.
class FrameTimes {
  public:
    static constexpr double LONG_SECONDS = 1.0 / 60, VERY_LONG_SECONDS = 2 * LONG_SECONDS;

    // Adds a pass of the loop. The time of a pass without a shown frame counts for the next frame.
    // simulatedSeconds: the time by which the scene has advanced.
    void add(double seconds, double simulatedSeconds, bool isShown) {
        pendingSeconds_ += seconds;
        simulatedSeconds_ += simulatedSeconds;
        if (!isShown) return;
        if (std::abs(simulatedSeconds_ - lastSimulatedSeconds_) <= lastSimulatedSeconds_ / 10) ++evenlyPaced_;
        lastSimulatedSeconds_ = std::exchange(simulatedSeconds_, 0);
        ++count_;
        totalSeconds_ += pendingSeconds_;
        if (pendingSeconds_ > longestSeconds_) longestSeconds_ = pendingSeconds_;
        if (pendingSeconds_ > LONG_SECONDS) ++long_;
        if (pendingSeconds_ > VERY_LONG_SECONDS) ++veryLong_;
        pendingSeconds_ = 0;
    }

    // Returns the statistics until now and starts new ones.
    FrameTimes take() {
        const FrameTimes taken = std::exchange(*this, {});
        lastSimulatedSeconds_ = taken.lastSimulatedSeconds_;
        return taken;
    }

    double average() const { return count_ > 0 ? totalSeconds_ / count_ : 0; }
    double worst() const { return longestSeconds_; }
    int count() const { return count_; }
    int countLong() const { return long_; }
    int countVeryLong() const { return veryLong_; }
    // Returns the number of frames that advance the scene by about as much time as the frame before.
    int countEvenlyPaced() const { return evenlyPaced_; }

  private:
    double pendingSeconds_ = 0;
    double totalSeconds_ = 0;
    double longestSeconds_ = 0;
    int count_ = 0;
    int long_ = 0;
    int veryLong_ = 0;
    double simulatedSeconds_ = 0;
    double lastSimulatedSeconds_ = 0;
    int evenlyPaced_ = 0;
};

}  // namespace engine
