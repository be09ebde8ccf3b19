#pragma once

#include "Common/Prelude.h"

namespace slots {

// Tells for a moment whether the player's bet can win the room jackpot.
class SlotsJackpotBetTip : public Sprite {
  public:
    void init() override;
    // minBet: what the jackpot asks for.
    void show(bool canWin, const std::string& minBet);

  private:
    Ref<Sprite> words_;
    Ref<Label> minBet_;
};

}  // namespace slots
