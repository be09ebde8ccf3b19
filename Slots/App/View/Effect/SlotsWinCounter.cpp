#include "Slots/App/View/Effect/SlotsWinCounter.h"

#include <algorithm>
#include <cmath>

namespace slots {
namespace {
constexpr double FRAMES_PER_SECOND = 60;  // independent of the display
}

SlotsWinCounter SlotsWinCounter::inSeconds(Chips winValue, double seconds) {
    return {winValue, std::max(1.0, std::floor(static_cast<double>(winValue) / seconds / FRAMES_PER_SECOND))};
}

SlotsWinCounter SlotsWinCounter::inExactSeconds(Chips winValue, double seconds, double showTime) {
    return {winValue, static_cast<double>(winValue) / seconds / FRAMES_PER_SECOND, showTime};
}

SlotsWinCounter SlotsWinCounter::inFrames(Chips winValue, int frames) {
    return {winValue, std::max(2.0, static_cast<double>(winValue) / frames)};
}

SlotsWinCounter::Event SlotsWinCounter::tick(double dt) {
    if (!isAddingChips_) {
        showTime_ -= dt;
        return showTime_ < 0 ? Event::Over : Event::None;
    }
    const double step = chipChangeSpeed_ * (dt * FRAMES_PER_SECOND);
    isAddingChips_ = chips_ > step;
    const double counted = isAddingChips_ ? step : chips_;
    showChips_ += counted;
    chips_ -= counted;
    return isAddingChips_ ? Event::None : Event::Counted;
}

void SlotsWinCounter::skip() {
    showChips_ += chips_;
    chips_ = 0;
    showTime_ = 0.5;
}

Chips SlotsWinCounter::shown() const {
    return isAddingChips_ ? std::min(winValue_, static_cast<Chips>(std::ceil(showChips_))) : winValue_;
}

}  // namespace slots
