#pragma once

#include "Slots/App/View/Tournament/SlotsFlowTournamentJackpot.h"

namespace slots {

class SlotsTournamentTopBar;

// Step that plays a level jackpot: when the score reaches one of the four gems, the gem bursts, lightning
// strikes, and the reward flies to the score.
class SlotsFlowLevelJackpotItem : public SlotsFlowTournamentJackpot {
  public:
    SlotsFlowLevelJackpotItem(int level, SlotsTournamentTopBar& topBar, SlotsTournamentBottomBar& bottomBar);

  protected:
    void startFlow() override;

  private:
    void playLightningAnimation();

    int level_;
    SlotsTournamentTopBar& topBar_;
};

}  // namespace slots
