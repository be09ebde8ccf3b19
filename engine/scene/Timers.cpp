#include "engine/scene/Timers.h"

#include <algorithm>
#include <utility>

#include "engine/base/ErrorHandler.h"

namespace engine {
namespace {
constexpr double TIME_EPSILON = 1e-9;  // tolerance, so that 30 ticks of 1/60 s make half a second
}

struct Timers::Running {
    std::shared_ptr<bool> active;
    std::function<void(double)> call;
    double interval;
    double remaining;
    double elapsed;  // seconds since the last call
    bool once;
};

TimerHandle Timers::every(double interval, std::function<void(double elapsed)> f) {
    return start(interval, false, std::move(f));
}

TimerHandle Timers::after(double delay, std::function<void()> f) {
    return start(delay, true, [f = std::move(f)](double) { f(); });
}

TimerHandle Timers::start(double interval, bool once, std::function<void(double)> f) {
    auto active = std::make_shared<bool>(true);
    timers_.push_back(std::make_shared<Running>(Running{active, std::move(f), interval, interval, 0, once}));
    return TimerHandle(std::move(active));
}

void Timers::step(double dt, const bool& running) {
    const std::size_t count = timers_.size();
    for (std::size_t i = 0; i < count && running; ++i) {
        const std::shared_ptr<Running> timer = timers_[i];  // a copy, as the callback may add timers
        if (!*timer->active) continue;
        timer->elapsed += dt;
        timer->remaining -= dt;
        if (timer->remaining > TIME_EPSILON) continue;
        // Shortens the next interval by the time that this call is late. Short intervals never cause several
        // calls in one step.
        timer->remaining = std::max(timer->remaining + timer->interval, 0.0);
        if (timer->once) *timer->active = false;
        protectedCall([&] { timer->call(std::exchange(timer->elapsed, 0)); });
    }
    std::erase_if(timers_, [](const auto& timer) { return !*timer->active; });
}

}  // namespace engine
