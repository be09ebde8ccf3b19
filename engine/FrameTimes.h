#pragma once

#include <cmath>
#include <utility>

namespace engine {

// How long the game made its player wait for each picture: its own work and its waiting. The driver's work is
// left out, as it differs with each device; a millisecond for each megabyte that is sent to the card stands
// for it.
class FrameTimes {
  public:
    static constexpr double LONG = 1.0 / 60, VERY_LONG = 2 * LONG;  // seconds

    // A frame that was not shown holds up the next one. played: the time by which what moves has moved.
    void add(double seconds, double played, bool isShown) {
        waited_ += seconds;
        played_ += played;
        if (!isShown) return;
        if (std::abs(played_ - lastPlayed_) <= lastPlayed_ / 10) ++even_;
        lastPlayed_ = std::exchange(played_, 0);
        ++count_;
        all_ += waited_;
        if (waited_ > worst_) worst_ = waited_;
        if (waited_ > LONG) ++long_;
        if (waited_ > VERY_LONG) ++veryLong_;
        waited_ = 0;
    }

    // What was measured until now, and begins anew.
    FrameTimes take() {
        const FrameTimes taken = std::exchange(*this, {});
        lastPlayed_ = taken.lastPlayed_;
        return taken;
    }

    double average() const { return count_ > 0 ? all_ / count_ : 0; }
    double worst() const { return worst_; }
    int count() const { return count_; }
    int countLong() const { return long_; }
    int countVeryLong() const { return veryLong_; }
    int countEven() const { return even_; }  // that move all by the same way as the one before

  private:
    double waited_ = 0;
    double all_ = 0;
    double worst_ = 0;
    int count_ = 0;
    int long_ = 0;
    int veryLong_ = 0;
    double played_ = 0;
    double lastPlayed_ = 0;
    int even_ = 0;
};

}  // namespace engine
