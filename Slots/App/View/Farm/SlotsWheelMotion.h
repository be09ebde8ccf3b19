#pragma once

namespace slots {

// Motion of a wheel that accelerates evenly, turns until its result is known, and brakes to the result's
// angle. Angles are in degrees, clockwise.
class SlotsWheelMotion {
  public:
    static constexpr double START_SECONDS = 0.5;

    // `speed` is a factor of the usual speed, `seconds` a little less than the duration of a spin.
    SlotsWheelMotion(double speed, double seconds) : speed_(speed), seconds_(seconds) {}

    // Starts a spin that will stop at `angle`.
    void start(double angle);
    // Changes the angle at which a turning wheel will stop.
    void setTarget(double angle);
    // Advances the wheel. Returns true when it has just stopped. Without a known result it keeps turning.
    bool advance(double dt, double sinceStart, bool isResultKnown);
    // Removes full turns from the angle of a stopped wheel.
    void normalizeRotation();

    double rotation() const { return rotation_; }
    bool hasStopped() const { return rotation_ >= target_; }

  private:
    const double speed_;
    const double seconds_;
    double rotation_ = 0;
    double target_ = 0;
};

}  // namespace slots
