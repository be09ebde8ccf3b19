/*
 * Counts at a constant speed by covering, in each tick, the share dt / secondsLeft_ of the
 * remaining distance. From 0 to 800 in 0.8 seconds, ticks of 0.2 give 200, then 400, as 0.2 / 0.6
 * of the remaining 600 is 200.
 */
#include "host/widget/ScrollNumberWidgetContainer.h"

#include <algorithm>
#include <cmath>

#include "host/Types.h"

namespace host {

void ScrollNumberWidgetContainer::setTarget(std::int64_t value, bool rolling) {
    target_ = value;
    // value_ stays as it is, so a new roll starts from the number reached so far.
    if (rolling) {
        secondsLeft_ = ROLL_SECONDS;
        return;
    }
    secondsLeft_ = 0;
    value_ = static_cast<double>(value);
    updateLabel();
}

std::int64_t ScrollNumberWidgetContainer::shownValue() const {
    // Returns the exact target at the end, because the double `value_` can't represent all large numbers.
    return secondsLeft_ > 0 ? std::llround(std::ceil(value_)) : target_;
}

void ScrollNumberWidgetContainer::update(double dt) {
    if (secondsLeft_ <= 0) return;
    const double part = std::min(1.0, dt / secondsLeft_);
    value_ += (static_cast<double>(target_) - value_) * part;
    secondsLeft_ = part >= 1 ? 0 : secondsLeft_ - dt;
    if (secondsLeft_ <= 0) value_ = static_cast<double>(target_);
    updateLabel();
}

void ScrollNumberWidgetContainer::updateLabel() {
    if (auto* label = dynamic_cast<engine::Label*>(parent())) label->setText(withCommas(shownValue()));
}

}  // namespace host
