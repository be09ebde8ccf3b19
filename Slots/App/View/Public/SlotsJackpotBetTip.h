#pragma once

#include "Common/Prelude.h"

namespace slots {

// Tells for a moment whether the player's bet can win the room jackpot, or whatever the words speak of.
class SlotsJackpotBetTip : public Sprite {
  public:
    struct Words {
        const char* yes = "Slots_jackpot_three_tip3.png";
        const char* no = "Slots_jackpot_three_tip0.png";
        double seconds = 2;
    };

    SlotsJackpotBetTip() = default;
    explicit SlotsJackpotBetTip(const Words& words) : texts_(words) {}
    void init() override;
    // minBet: what the jackpot asks for.
    void show(bool canWin, const std::string& minBet);

  private:
    const Words texts_{};
    Ref<Sprite> words_;
    Ref<Label> minBet_;
};

}  // namespace slots
