#pragma once

#include "Common/Prelude.h"

namespace slots {

// Tells for a moment whether the player's bet can win what it points at: the room jackpot above it, or a
// piece of the map when it stands over the bet's own buttons, with its frame upside down.
class SlotsJackpotBetTip : public Node {
  public:
    explicit SlotsJackpotBetTip(bool isUpsideDown = false) : isUpsideDown_(isUpsideDown) {}
    void init() override;
    // minBet: what is asked for.
    void show(bool canWin, const std::string& minBet, double seconds = 2);

  private:
    bool isUpsideDown_;
    Ref<Sprite> frame_, caption_;
    Ref<Label> minBet_;
};

}  // namespace slots
