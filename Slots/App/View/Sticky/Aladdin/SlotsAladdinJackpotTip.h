#pragma once

#include <optional>

#include "Common/Prelude.h"

namespace slots {

// Tells for a moment which of three jackpots the bet can win, and what the next one asks for.
class SlotsAladdinJackpotTip : public Sprite {
  public:
    // count: the levels that can be won, from the first on.
    SlotsAladdinJackpotTip(int count, std::optional<Chips> nextMinBet)
        : count_(count), nextMinBet_(nextMinBet) {}
    void init() override;

  private:
    void addRow(bool isReached, const char* words, float y);

    const int count_;
    const std::optional<Chips> nextMinBet_;
};

}  // namespace slots
