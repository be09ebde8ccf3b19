#include "Slots/App/View/Effect/SlotsWinCounter.h"

#include <algorithm>
#include <cmath>

namespace slots {

SlotsWinCounter::SlotsWinCounter(Chips winValue, double speed, bool isPerTick)
    : winValue_(winValue),
      chips_(static_cast<double>(winValue)),
      chipChangeSpeed_(speed),
      isPerTick_(isPerTick) {}

SlotsWinCounter SlotsWinCounter::inSeconds(Chips winValue, double seconds) {
    return {winValue, static_cast<double>(winValue) / seconds, false};
}

SlotsWinCounter SlotsWinCounter::inTicks(Chips winValue, int ticks) {
    return {winValue, std::max(2.0, static_cast<double>(winValue) / ticks), true};
}

double SlotsWinCounter::getNewChangeSpeed(double dt) const {
    return isPerTick_ ? chipChangeSpeed_ : std::max(1.0, chipChangeSpeed_ * dt);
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
    showTime_ = std::min(showTime_, 0.5);  // further taps leave it as it is
}

Chips SlotsWinCounter::shown() const {
    return isAddingChips_ ? std::min(winValue_, static_cast<Chips>(std::ceil(showChips_))) : winValue_;
}

}  // namespace slots
