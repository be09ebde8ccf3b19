#pragma once

namespace slots {

// How a wheel runs: it speeds up evenly, turns on until its result is known, and brakes onto it. Angles are
// clockwise degrees.
class SlotsWheelMotion {
  public:
    static constexpr double START_SECONDS = 0.5;

    // speed: as a multiple of the common one; seconds: about how long a spin lasts.
    SlotsWheelMotion(double speed, double seconds) : speed_(speed), seconds_(seconds) {}

    // A new spin that will come to rest at the angle.
    void start(double angle);
    // The wheel turns already: it will rest there instead.
    void setTarget(double angle);
    // Says whether the wheel has just come to rest. Without a known result it turns on for ever.
    bool advance(double dt, double sinceStart, bool isResultKnown);
    // Takes the whole turns off, at rest.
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
