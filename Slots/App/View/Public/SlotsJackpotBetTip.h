#pragma once

#include "Common/Prelude.h"

namespace slots {

// Shows for a moment whether the player's bet is high enough to win a room jackpot or a piece of the treasure
// map. The tip for the map is above the bottom bar, and its frame is upside down.
class SlotsJackpotBetTip : public Node {
  public:
    explicit SlotsJackpotBetTip(bool isUpsideDown = false) : isUpsideDown_(isUpsideDown) {}
    void init() override;
    // minBet: the lowest bet that can win.
    void show(bool canWin, const std::string& minBet, double seconds = 2);

  private:
    bool isUpsideDown_;
    Ref<Sprite> frame_, caption_;
    Ref<Label> minBet_;
};

}  // namespace slots
