#include "Slots/App/View/Effect/SlotsWinCounter.h"

#include <algorithm>
#include <cmath>

namespace slots {

SlotsWinCounter SlotsWinCounter::inSeconds(Chips winValue, double seconds) {
    return {winValue, static_cast<double>(winValue) / seconds, Pace::Whole};
}

SlotsWinCounter SlotsWinCounter::evenly(Chips winValue, double seconds, double showTime) {
    return {winValue, static_cast<double>(winValue) / seconds, Pace::Even, showTime};
}

SlotsWinCounter SlotsWinCounter::inTicks(Chips winValue, int ticks) {
    return {winValue, std::max(2.0, static_cast<double>(winValue) / ticks), Pace::PerTick};
}

double SlotsWinCounter::getNewChangeSpeed(double dt) const {
    switch (pace_) {
        case Pace::Whole:
            return std::max(1.0, std::floor(chipChangeSpeed_ * dt));
        case Pace::Even:
            return chipChangeSpeed_ * dt;
        case Pace::PerTick:
            return chipChangeSpeed_;
    }
    return chipChangeSpeed_;
}

SlotsWinCounter::Event SlotsWinCounter::tick(double dt) {
    if (!isAddingChips_) {
        showTime_ -= dt;
        return showTime_ < 0 ? Event::Over : Event::None;
    }
    const double step = getNewChangeSpeed(dt);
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
