#pragma once

#include <optional>

#include "Common/Prelude.h"

namespace slots {

// Tip that shows for a moment which of the three jackpots the bet can win, and the minimum bet of the next
// one.
class SlotsAladdinJackpotTip : public Sprite {
  public:
    // `count` is the number of levels that can be won, counted from the first one.
    SlotsAladdinJackpotTip(int count, std::optional<Chips> nextMinBet)
        : count_(count), nextMinBet_(nextMinBet) {}
    void init() override;

  private:
    void addRow(bool isReached, const char* words, float y);

    const int count_;
    const std::optional<Chips> nextMinBet_;
};

}  // namespace slots
