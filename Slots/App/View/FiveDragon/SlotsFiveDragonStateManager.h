#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// State of the machines on which the player chooses between many free spins with small multipliers and few
// with large ones.
class SlotsFiveDragonStateManager : public SlotsBaseStateManager {
  public:
    void checkFreespinInResult(int) override {}  // the player's choice determines the number

    // Returns the free spins of an option from 1 to 4, or nothing for other values.
    std::optional<int> getFreeGamesCount(int mode) const;

    // Returns the chosen option, or 0 for none.
    int freeGamesMode() const { return freeSpins_ ? freeSpins_->choice : 0; }

    int featureRatio = 0;  // multiplier of the last win; 0 for none

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
    void restoreFeature(int mode, const std::vector<int>& strips) override;
};

}  // namespace slots
