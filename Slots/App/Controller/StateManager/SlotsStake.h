#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Bet and lines, as the player has chosen them among what the machine offers.
class SlotsStake {
  public:
    // Both lowest first. A machine without bets of its own takes every whole bet up to 20.
    void offer(std::vector<Chips> bets, std::vector<int> lines);
    // Who has grown richer may bet more; who has lost keeps what he was offered.
    void offerMore(std::vector<Chips> bets) {
        if (bets.size() > bets_.size()) bets_ = std::move(bets);
    }
    // Bets count times this; it grows with the player's level.
    void setRatio(int ratio) { ratio_ = ratio; }
    int ratio() const { return ratio_; }
    // The same, while the player's bet stays what it was, or becomes the next one below.
    void changeRatio(int ratio);

    // The offers that are at least as high, else the highest: the server refuses every other stake.
    void choose(Chips bet, int lines);
    // One stake for everybody, in tournaments.
    void fix(Chips bet, int lines);

    // To the next offer up (1) or down (-1), around the ends.
    void stepBet(int by);
    void stepLines(int by);
    void takeHighestBet() { bet_ = bets_.back(); }
    // The highest one that is not above it; where all are, the lowest.
    void takeBetUpTo(Chips most);
    void takeMostLines();

    int lines() const { return lines_; }
    // For one line.
    Chips bet() const { return bet_ * ratio_; }
    // The same as the machine's own bet, before the ratio.
    Chips plainBet() const { return bet_; }

  private:
    std::vector<Chips> bets_{1};
    std::vector<int> lineCounts_;
    Chips bet_ = 1;
    int lines_ = 25;
    int ratio_ = 1;
};

}  // namespace slots
