#pragma once

namespace engine {

// Splits the uneven time between frames into ticks of even length, so that movements look smooth. Usually a
// frame gets one tick, as long as the display shows it. A late frame gets several.
class FrameClock {
  public:
    struct Ticks {
        int count = 0;
        double length = 0;  // of each, in seconds
    };

    // Returns the ticks that are due `elapsed` seconds after the last call. After a long pause these are only
    // a few.
    Ticks ticksFor(double elapsed);

  private:
    double refreshSeconds_ = 1.0 / 60;  // mean time between two frames of the display
    double accumulator_ = 0;            // elapsed time minus that of the ticks
};

}  // namespace engine
