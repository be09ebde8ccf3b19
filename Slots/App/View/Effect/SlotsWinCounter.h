#pragma once

#include "Common/Prelude.h"

namespace slots {

// Counts a win up from 0, then holds it for a moment. Its owner calls tick().
class SlotsWinCounter {
  public:
    enum class Event { None, Counted, Over };

    // Counts for about `seconds`, in whole chips, and at least one chip per frame of 1/60 s.
    static SlotsWinCounter inSeconds(Chips winValue, double seconds);
    // Counts for exactly `seconds`, however small the win, and then holds it for `showTime` seconds.
    static SlotsWinCounter inExactSeconds(Chips winValue, double seconds, double showTime);
    // Counts for about `frames` frames of 1/60 s, and at least two chips per frame.
    static SlotsWinCounter inFrames(Chips winValue, int frames);

    // Returns Counted once, when the whole win is shown, and Over in every tick after it has been held.
    Event tick(double dt);
    // Shows the whole win at the next tick, and holds it only for a short time.
    void skip();

    // Returns the amount to show now.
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
    double chipChangeSpeed_;  // per frame of 1/60 s
    bool isAddingChips_ = true;
    double showTime_;
};

}  // namespace slots
