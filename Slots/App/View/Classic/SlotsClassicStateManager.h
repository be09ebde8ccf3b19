#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// Three reels. A trigger wins no number of free spins but a choice between offers: few spins with a large
// multiplier or many with a small one.
class SlotsClassicStateManager : public SlotsBaseStateManager {
  public:
    void checkFreespinInResult(int newFreeSpins) override;

    // Free spins have been won, and the player has not said which.
    bool isChoiceOpen() const { return isChoiceOpen_; }
    // The free spins that the player has chosen replace those that were left.
    void takeOffer(int level);

    // The multiplier of the series.
    int freeSpinRatio() const;

  protected:
    void resumeFeature(int mode, const std::vector<int>& strips) override;

  private:
    FreeSpinChoice offer(int level) const;

    bool isChoiceOpen_ = false;
};

// The machine being played, while it is one of these.
SlotsClassicStateManager& classicState();

}  // namespace slots
