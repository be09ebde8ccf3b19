#include "Slots/App/View/Farm/SlotsWheelMotion.h"

#include <algorithm>
#include <cmath>

namespace slots {
namespace {

constexpr double FULL_SPEED = 540;  // degrees a second
constexpr double BRAKING_DISTANCE = 180;
constexpr double BRAKING_SECONDS = 1;
constexpr double LEAST_SPEED = 10;

// From 0 to below 360.
double onCircle(double angle) {
    const double rest = std::fmod(angle, 360);
    return rest < 0 ? rest + 360 : rest;
}

}  // namespace

void SlotsWheelTurn::start(double angle) {
    const double toAngle = onCircle(angle - std::floor(rotation_));
    const double startAndBrake = speed_ * (FULL_SPEED * START_SECONDS / 2 + BRAKING_DISTANCE);
    const double between = FULL_SPEED * (seconds_ - START_SECONDS - BRAKING_SECONDS);
    const double turns = std::floor((startAndBrake + between - toAngle) / 360 + 0.5);
    target_ = std::floor(rotation_) + toAngle + 360 * turns;
}

void SlotsWheelTurn::redirect(double angle) {
    target_ = std::floor(target_) + onCircle(angle - std::floor(target_));
}

bool SlotsWheelTurn::advance(double dt, double sinceStart, bool isResultKnown) {
    double speed = speed_ * FULL_SPEED * std::min(sinceStart / START_SECONDS, 1.0);
    if (!isResultKnown) {
        rotation_ = onCircle(rotation_ + speed * dt);
        return false;
    }
    if (isAtRest()) return false;
    const double left = target_ - rotation_;
    const double braking = speed_ * BRAKING_DISTANCE;
    if (left <= braking) speed = std::max(speed * left / braking, LEAST_SPEED);
    rotation_ = std::min(rotation_ + speed * dt, target_);
    return isAtRest();
}

void SlotsWheelTurn::settle() {
    rotation_ = target_ = onCircle(std::floor(target_));
}

}  // namespace slots
