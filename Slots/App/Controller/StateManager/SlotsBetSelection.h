#pragma once

#include <vector>

#include "Common/Prelude.h"

namespace slots {

// The player's choice of line bet and lines among the offers of the machine.
class SlotsBetSelection {
  public:
    // Sets the offers, lowest first. Machines without bets of their own offer every whole bet up to 20.
    void setOptions(std::vector<Chips> bets, std::vector<int> lines);
    // Sets the factor for all bets. It depends on the player's level and stays the same during a visit.
    void setRatio(int ratio) { ratio_ = ratio; }

    // Selects the lowest offers that are not below the given values. A bet above all offers is kept, as it
    // was offered before.
    void choose(Chips bet, int lines);
    // Sets a bet that can't be changed. Used in tournaments, where it is the same for all players.
    void setFixed(Chips bet, int lines);

    // The next four functions select the next or previous offer, and wrap around at the ends.
    void addBet();
    void subBet();
    void addLine();
    void subLine();
    // Selects the highest bet and all lines. A bet above all offers is kept.
    void betMax();
    void selectMaxLines();

    int lines() const { return lines_; }
    // Returns the bet per line, including the ratio.
    Chips bet() const { return bet_ * ratio_; }
    // Returns the bet per line without the ratio.
    Chips baseBet() const { return bet_; }

  private:
    std::vector<Chips> bets_{1};
    std::vector<int> lineCounts_;
    Chips bet_ = 1;
    int lines_ = 25;
    int ratio_ = 1;
};

}  // namespace slots
