#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/scene/Timer.h"

namespace engine {

// The timers of one owner. Callbacks may add and stop timers, including their own.
class Timers {
  public:
    TimerHandle every(double interval, std::function<void(double elapsed)> f);
    TimerHandle after(double delay, std::function<void()> f);
    // Advances all timers. A timer that a callback adds starts to count in the next step. Stops early if a
    // callback sets `running` to false.
    void step(double dt, const bool& running);
    bool empty() const { return timers_.empty(); }

  private:
    struct Running;
    TimerHandle start(double interval, bool once, std::function<void(double)> f);

    std::vector<std::shared_ptr<Running>> timers_;
};

}  // namespace engine
