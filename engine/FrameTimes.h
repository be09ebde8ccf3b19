#pragma once

#include <cmath>
#include <utility>

namespace engine {

// How long the game made its player wait for each picture: its own work and its waiting. The driver's work is
// left out, as it differs with each device; a millisecond for each megabyte that is sent to the card stands
// for it.
class FrameTimes {
  public:
    static constexpr double LONG_SECONDS = 1.0 / 60, VERY_LONG_SECONDS = 2 * LONG_SECONDS;  // seconds

    // A frame that was not shown holds up the next one. simulatedSeconds: the time by which what moves has
    // moved.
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

    // What was measured until now, and begins anew.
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
    int countEvenlyPaced() const { return evenlyPaced_; }  // that move all by the same way as the one before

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
