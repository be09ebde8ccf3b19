#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Bet and lines, as the player has chosen them among what the machine offers.
class SlotsBetSelection {
  public:
    // Both lowest first. A machine without bets of its own takes every whole bet up to 20.
    void setOptions(std::vector<Chips> bets, std::vector<int> lines);
    // Bets count times this; it grows with the player's level, and holds for one visit.
    void setRatio(int ratio) { ratio_ = ratio; }

    // The offers that are at least as high. A bet above them all stays: it was offered before.
    void choose(Chips bet, int lines);
    // One stake for everybody, in tournaments.
    void setFixed(Chips bet, int lines);

    // To the next offer, around the ends.
    void addBet();
    void subBet();
    void addLine();
    void subLine();
    // The most lines and the highest bet; one that stands above all offers stays.
    void betMax();
    void selectMaxLines();

    int lines() const { return lines_; }
    // For one line.
    Chips bet() const { return bet_ * ratio_; }
    // The same as the machine's own bet, before the ratio.
    Chips baseBet() const { return bet_; }

  private:
    std::vector<Chips> bets_{1};
    std::vector<int> lineCounts_;
    Chips bet_ = 1;
    int lines_ = 25;
    int ratio_ = 1;
};

}  // namespace slots
