#pragma once

#include <algorithm>

#include "app/Game.h"

namespace bench {

// How many times frames cover the screen, which is what a weak card feels: on average in a second, as a
// single frame holds nobody up.
class Filled {
  public:
    // Once a tick.
    void look(app::Game& game) {
        const float filled = game.engine().canvas()->screensFilled();
        all_ += filled;
        ++allTicks_;
        sum_ += filled;
        if (++ticks_ < SECOND) return;
        last_ = sum_ / SECOND;
        most_ = std::max(most_, last_);
        sum_ = 0;
        ticks_ = 0;
    }
    float average() const { return allTicks_ > 0 ? static_cast<float>(all_ / allTicks_) : 0; }
    float most() const { return most_; }
    float last() const { return last_; }

  private:
    static constexpr int SECOND = 60;  // ticks

    double all_ = 0;
    int allTicks_ = 0;
    float sum_ = 0;
    int ticks_ = 0;
    float last_ = 0;
    float most_ = 0;
};

}  // namespace bench
