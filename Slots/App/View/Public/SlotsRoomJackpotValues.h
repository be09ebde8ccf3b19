#pragma once

#include <deque>
#include <optional>
#include <vector>

#include "Slots/App/View/Public/SlotsJackpotWinnerWidget.h"

namespace slots {

// The displayed values of a room's jackpots. They rise between two updates from the server, and stay at a
// winner's amount until the winner has been presented. Levels count from 1.
class SlotsRoomJackpotValues {
  public:
    // A counter rises by its speed within the interval, in seconds. There is one speed per level.
    SlotsRoomJackpotValues(double interval, const std::vector<double>& speeds);

    // With isInit, the counter jumps to the value.
    void setJackpotValue(int level, Chips value, bool isInit);
    void tick(double dt);
    // Returns nothing before the first value.
    std::optional<Chips> shownValue(int level) const;

    // Queues a winner in the order of arrival; the player's own win comes first.
    void addWinner(const JackpotWinner& winner, bool isFirst = false);
    const JackpotWinner* next() const { return pendingWinners_.empty() ? nullptr : &pendingWinners_.front(); }
    // Takes the next winner from the queue. Returns false if there is none.
    bool checkJackpotWinner();
    void endPresentation() { winner_.reset(); }
    // The winner being presented. The jackpot level that they have won exists in this room.
    const std::optional<JackpotWinner>& winner() const { return winner_; }

  private:
    struct Counter {
        double speed = 0;
        double shown = 0;
        double risePerSecond = 0;
    };

    double interval_;
    std::vector<Counter> counters_;
    std::deque<JackpotWinner> pendingWinners_;
    std::optional<JackpotWinner> winner_;
};

}  // namespace slots
