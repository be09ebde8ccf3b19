#pragma once

#include "Common/Prelude.h"

namespace slots {

// How long a win is counted up on the page that shows it; pages that a machine names for the end of its free
// spins have times of their own. On the bar a win is not counted: it lands there.
struct CountingTime {
    static constexpr int BIG_WIN_TICKS = 300;  // 5 s
    static constexpr double GREAT_WIN = 15;    // mega wins, jackpots, collected maps
    static constexpr double FREE_SPINS = 10;   // the celebration that all machines share
    static constexpr double BONUS_GAME = 7.5;
    static constexpr double BONUS_END_PAGE = 2;  // where the machine's bonus game has one
};

// Counts a win up from 0, then holds it for a moment. Its owner ticks it.
class SlotsWinCounter {
  public:
    enum class Event { None, Counted, Over };

    // Counts for about that time, at least a chip a tick.
    static SlotsWinCounter inSeconds(Chips winValue, double seconds);
    // Counts for about that many ticks, at least two chips each.
    static SlotsWinCounter inTicks(Chips winValue, int ticks);

    // Counted: the whole win is shown, once. Over: it has been held long enough, from then on every time.
    Event tick(double dt);
    // The next tick shows the whole win, and it is held for a shorter time.
    void skip();

    // What to show now.
    Chips shown() const;
    Chips winValue() const { return winValue_; }

  private:
    SlotsWinCounter(Chips winValue, double speed, bool isPerTick);
    double getNewChangeSpeed(double dt) const;

    Chips winValue_;
    double chips_;  // not counted yet
    double showChips_ = 0;
    double chipChangeSpeed_;
    bool isPerTick_;
    bool isAddingChips_ = true;
    double showTime_ = 2;
};

}  // namespace slots
