/*
 * Computes a wheel's angle over time so that it ends exactly on a target. start picks a target
 * several turns ahead, setTarget corrects it once the result is in, and advance moves towards it.
 */
#include "Slots/App/View/Farm/SlotsWheelMotion.h"

#include <algorithm>
#include <cmath>

namespace slots {
namespace {

constexpr double FULL_SPEED = 540;  // degrees per second
constexpr double BRAKING_DISTANCE = 180;
constexpr double BRAKING_SECONDS = 1;
constexpr double MIN_SPEED = 10;

// Returns the angle in the range [0, 360).
double normalizeAngle(double angle) {
    const double rest = std::fmod(angle, 360);
    return rest < 0 ? rest + 360 : rest;
}

}  // namespace

void SlotsWheelMotion::start(double angle) {
    const double toAngle = normalizeAngle(angle - std::floor(rotation_));
    const double startAndBrake = speed_ * (FULL_SPEED * START_SECONDS / 2 + BRAKING_DISTANCE);
    const double between = FULL_SPEED * (seconds_ - START_SECONDS - BRAKING_SECONDS);
    // Rounds to the nearest number of whole turns. With speed 1, 4 seconds, rotation 0 and angle
    // 90, the distance is 315 + 1350 = 1665, which gives 4 turns and a target of 1530.
    const double turns = std::floor((startAndBrake + between - toAngle) / 360 + 0.5);
    target_ = std::floor(rotation_) + toAngle + 360 * turns;
}

void SlotsWheelMotion::setTarget(double angle) {
    // Only ever adds less than a turn: a target of 1530 and an angle of 100 give 1540.
    target_ = std::floor(target_) + normalizeAngle(angle - std::floor(target_));
}

bool SlotsWheelMotion::advance(double dt, double sinceStart, bool isResultKnown) {
    double speed = speed_ * FULL_SPEED * std::min(sinceStart / START_SECONDS, 1.0);
    if (!isResultKnown) {
        rotation_ = normalizeAngle(rotation_ + speed * dt);
        return false;
    }
    if (hasStopped()) return false;
    const double left = target_ - rotation_;
    const double braking = speed_ * BRAKING_DISTANCE;
    // Speed falls with the distance left; the minimum keeps the wheel from creeping towards the
    // target without reaching it.
    if (left <= braking) speed = std::max(speed * left / braking, MIN_SPEED);
    rotation_ = std::min(rotation_ + speed * dt, target_);
    return hasStopped();
}

void SlotsWheelMotion::normalizeRotation() {
    rotation_ = target_ = normalizeAngle(std::floor(target_));
}

}  // namespace slots
