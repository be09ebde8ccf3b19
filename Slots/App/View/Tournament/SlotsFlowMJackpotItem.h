#pragma once

#include "Slots/App/View/Tournament/SlotsFlowTournamentJackpot.h"

namespace slots {

// The mystery jackpot: a ball falls down the screen and bursts where the player taps it. Play goes on
// meanwhile.
class SlotsFlowMJackpotItem : public SlotsFlowTournamentJackpot {
  public:
    static constexpr const char* NAME = "M Jackpot";

    SlotsFlowMJackpotItem(double type, Chips win, SlotsTournamentBottomBar& bottomBar);
    void update(double dt) override;

  protected:
    void startFlow() override;

  private:
    void onClickMJackpot();
    void getMJackpot();

    double type_;  // the server's
    Chips win_;
    Ref<Sprite> ball_;
};

}  // namespace slots
