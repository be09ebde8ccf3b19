#pragma once

namespace engine {

// Turns the uneven time between drawn frames into whole ticks.
class FrameClock {
  public:
    explicit FrameClock(double tick) : tick_(tick) {}

    // Ticks that are due after `elapsed` seconds; what a long pause leaves behind is dropped.
    int ticksAfter(double elapsed);

  private:
    double tick_;
    double waiting_ = 0;
    double meanRest_ = 0;  // by which frames are longer than whole ticks
};

}  // namespace engine
