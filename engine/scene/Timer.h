#pragma once

#include <memory>

namespace engine {

// Stops a timer. The timer continues if the handle is dropped.
class TimerHandle {
  public:
    TimerHandle() = default;
    explicit TimerHandle(std::shared_ptr<bool> active) : active_(std::move(active)) {}
    void stop() {
        if (active_) *active_ = false;
    }
    bool active() const { return active_ && *active_; }

  private:
    std::shared_ptr<bool> active_;
};

}  // namespace engine
