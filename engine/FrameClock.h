#pragma once

namespace engine {

// Turns the uneven time between drawn frames into ticks: one for each frame, as long as the display shows it,
// so that what moves does so by the same way each time. A frame that comes late brings several.
class FrameClock {
  public:
    struct Ticks {
        int count = 0;
        double length = 0;  // of each, in seconds
    };

    // What is due `elapsed` seconds after the last call; a long pause is dropped but for a few ticks.
    Ticks ticksFor(double elapsed);

  private:
    double refreshSeconds_ = 1.0 / 60;  // of the display, in the mean
    double accumulator_ = 0;            // time that has passed and was in no tick yet
};

}  // namespace engine
