#pragma once

#include "Common/Prelude.h"

namespace slots {

// Shows for a moment whether the player's bet can win the target: the room jackpot above the tip, or a piece
// of the map. For the map, the tip stands upside down over the bet buttons.
class SlotsJackpotBetTip : public Node {
  public:
    explicit SlotsJackpotBetTip(bool isUpsideDown = false) : isUpsideDown_(isUpsideDown) {}
    void init() override;
    // minBet: the bet that is required.
    void show(bool canWin, const std::string& minBet, double seconds = 2);

  private:
    bool isUpsideDown_;
    Ref<Sprite> frame_, caption_;
    Ref<Label> minBet_;
};

}  // namespace slots
