#pragma once

#include "Common/Prelude.h"

namespace slots {

// Counts a win up from 0, then holds it for a moment. Its owner ticks it.
class SlotsWinCounter {
  public:
    enum class Event { None, Counted, Over };

    // Counts for about that time, in whole chips, at least one a frame of 1/60 s.
    static SlotsWinCounter inSeconds(Chips winValue, double seconds);
    // Counts for exactly that time, however small the win.
    static SlotsWinCounter inExactSeconds(Chips winValue, double seconds, double showTime);
    // Counts for about that many such frames, at least two chips each.
    static SlotsWinCounter inFrames(Chips winValue, int frames);

    // Counted: the whole win is shown, once. Over: it has been held long enough, from then on every time.
    Event tick(double dt);
    // The next tick shows the whole win, and it is held for a short time from now.
    void skip();

    // What to show now.
    Chips shown() const;
    Chips winValue() const { return winValue_; }

  private:
    SlotsWinCounter(Chips winValue, double speed, double showTime = 2)
        : winValue_(winValue),
          chips_(static_cast<double>(winValue)),
          chipChangeSpeed_(speed),
          showTime_(showTime) {}

    Chips winValue_;
    double chips_;  // not counted yet
    double showChips_ = 0;
    double chipChangeSpeed_;  // a frame
    bool isAddingChips_ = true;
    double showTime_;
};

}  // namespace slots
