#pragma once

#include "Slots/App/View/Tournament/SlotsFlowTournamentJackpot.h"

namespace slots {

class TournamentTopBar;

// The score has reached one of the four gems: it bursts, and lightning strikes while its reward flies down.
class SlotsFlowLevelJackpotItem : public SlotsFlowTournamentJackpot {
  public:
    SlotsFlowLevelJackpotItem(int level, TournamentTopBar& topBar, TournamentBottomBar& bottomBar);

  protected:
    void startFlow() override;

  private:
    void showLightning();

    int level_;
    TournamentTopBar& topBar_;
};

}  // namespace slots
