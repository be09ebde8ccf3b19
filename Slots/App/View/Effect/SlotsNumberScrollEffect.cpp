/*
 * Each update() moves the displayed number by speed times the time passed, prints it, and at the
 * target stops and tells the owner.
 */
#include "Slots/App/View/Effect/SlotsNumberScrollEffect.h"

#include <cmath>

#include "Common/GameUtil.h"

namespace slots {

void SlotsNumberScrollEffect::showScrollEffect(Chips number, double scrollTime) {
    toNumber_ = number;
    // The speed ignores what is shown already: from 500 to 1000 with a scrollTime of 2 it is 500 a
    // second, so the roll takes one second.
    speed_ = scrollTime > 0 ? static_cast<double>(number) / scrollTime : static_cast<double>(number);
    isRolling_ = true;
}

void SlotsNumberScrollEffect::addNumber(Chips number, double scrollTime) {
    toNumber_ += number;
    const double distance = static_cast<double>(toNumber_) - showNumber;
    speed_ = scrollTime > 0 ? distance / scrollTime : distance;
}

void SlotsNumberScrollEffect::update(double dt) {
    if (!isRolling_) return;
    showNumber += speed_ * dt;
    const bool isThere = showNumber > static_cast<double>(toNumber_);
    if (isThere) showNumber = static_cast<double>(toNumber_);
    print(showNumber);
    // Stops only after printing, so that onStop finds the final text in place.
    if (isThere) stopScrollEffect();
}

void SlotsNumberScrollEffect::stopScrollEffect() {
    isRolling_ = false;
    if (onStop_) onStop_();
}

void SlotsNumberScrollEffect::onScrollEnd() {
    showNumber = static_cast<double>(toNumber_);
    print(showNumber);
    stopScrollEffect();
}

void SlotsNumberScrollEffect::print(double number) const {
    // Rounds up: 10.2 shows as 11.
    if (print_) print_(GameUtil::formatNumberWithFormat(static_cast<Chips>(std::ceil(number))));
}

}  // namespace slots
