#pragma once

#include <deque>
#include <optional>
#include <vector>

#include "Slots/App/View/Public/SlotsJackpotWinnerWidget.h"

namespace slots {

// What the counters of a room's jackpots read: values that rise between two reports of the server, and stand
// on a winner's amount until that winner has been presented. Levels count from 1.
class SlotsRoomJackpotValues {
  public:
    // A counter rises by its speed within the interval, in seconds; one speed a level.
    SlotsRoomJackpotValues(double interval, const std::vector<double>& speeds);

    // isInit: the counter jumps to the value.
    void setJackpotValue(int level, Chips value, bool isInit);
    void tick(double dt);
    // Nothing before the first value.
    std::optional<Chips> shownValue(int level) const;

    // Winners wait in the order of arrival, the player himself before all others.
    void addWinner(const JackpotWinner& winner, bool isFirst = false);
    const JackpotWinner* next() const { return pendingWinners_.empty() ? nullptr : &pendingWinners_.front(); }
    // Takes the next winner; false when there is none.
    bool checkJackpotWinner();
    void endPresentation() { winner_.reset(); }
    // The one being presented, with a level that the room has.
    const std::optional<JackpotWinner>& winner() const { return winner_; }

  private:
    struct Counter {
        double speed = 0;
        double shown = 0;
        double risePerSecond = 0;  // a second
    };

    double interval_;
    std::vector<Counter> counters_;
    std::deque<JackpotWinner> pendingWinners_;
    std::optional<JackpotWinner> winner_;
};

}  // namespace slots
