#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// State of the classic machine with three reels. Instead of a number of free spins, the player wins a choice,
// from few spins with a large multiplier to many with a small one.
class SlotsClassicStateManager : public SlotsBaseStateManager {
  public:
    void checkFreespinInResult(int newFreeSpins) override;

    // Whether free spins have been won whose kind the player has not chosen yet.
    bool isChoicePending() const { return isChoicePending_; }
    // Sets the free spins to the chosen ones, which replace the remaining ones.
    void chooseOffer(int level);

    // Returns the win multiplier of the current free spins.
    int freeSpinRatio() const;

  protected:
    void restoreFeature(int mode, const std::vector<int>& strips) override;

  private:
    FreeSpinChoice offer(int level) const;

    bool isChoicePending_ = false;
};

// Returns the current state. Valid only inside a machine of this type.
SlotsClassicStateManager& classicState();

}  // namespace slots
