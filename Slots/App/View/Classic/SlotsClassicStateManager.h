#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// Three reels. A trigger wins no number of free spins but a choice between offers: few spins with a large
// multiplier or many with a small one.
class SlotsClassicStateManager : public SlotsBaseStateManager {
  public:
    void checkFreespinInResult(int newFreeSpins) override;

    // Free spins have been won, and the player has not said which.
    bool isChoicePending() const { return isChoicePending_; }
    // The free spins that the player has chosen replace those that were left.
    void chooseOffer(int level);

    // The multiplier of the series.
    int freeSpinRatio() const;

  protected:
    void restoreFeature(int mode, const std::vector<int>& strips) override;

  private:
    FreeSpinChoice offer(int level) const;

    bool isChoicePending_ = false;
};

// The machine being played, while it is one of these.
SlotsClassicStateManager& classicState();

}  // namespace slots
