#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// The player chooses between many free games with small multipliers and few with large ones.
class SlotsFiveDragonStateManager : public SlotsBaseStateManager {
  public:
    void checkFreespinInResult(int) override {}  // the choice decides

    // Free games of an option from 1 to 4, nothing for another.
    std::optional<int> getFreeGamesCount(int mode) const;

    // Option picked, 0 none.
    int freeGamesMode() const { return freeSpins_ ? freeSpins_->choice : 0; }

    int featureRatio = 0;  // multiplier of the last win, 0 none

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
    void restoreFeature(int mode, const std::vector<int>& strips) override;
};

}  // namespace slots
