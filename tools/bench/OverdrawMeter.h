#pragma once

#include <algorithm>

#include "app/Game.h"

namespace bench {

// Measures overdraw: how many times a frame fills the screen, which limits slow graphics cards. Averages over
// a second, because a single frame causes no delay.
class OverdrawMeter {
  public:
    // Must be called at most once per tick.
    void update(app::Game& game) {
        const float filled = game.engine().canvas()->overdraw();
        totalSum_ += filled;
        ++allTicks_;
        secondSum_ += filled;
        if (++secondTicks_ < TICKS_PER_SECOND) return;
        last_ = secondSum_ / TICKS_PER_SECOND;
        max_ = std::max(max_, last_);
        secondSum_ = 0;
        secondTicks_ = 0;
    }
    float average() const { return allTicks_ > 0 ? static_cast<float>(totalSum_ / allTicks_) : 0; }
    float max() const { return max_; }
    float last() const { return last_; }

  private:
    static constexpr int TICKS_PER_SECOND = 60;

    double totalSum_ = 0;
    int allTicks_ = 0;
    float secondSum_ = 0;
    int secondTicks_ = 0;
    float last_ = 0;
    float max_ = 0;
};

}  // namespace bench
