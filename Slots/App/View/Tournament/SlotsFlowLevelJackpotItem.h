#pragma once

#include "Slots/App/View/Tournament/SlotsFlowTournamentJackpot.h"

namespace slots {

class SlotsTournamentTopBar;

// The score has reached one of the four gems: it bursts, and lightning strikes while its reward flies down.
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
