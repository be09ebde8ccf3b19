#pragma once

#include "Slots/App/View/Tournament/SlotsFlowTournamentJackpot.h"

namespace slots {

// Step that plays the mystery jackpot: a ball falls down the screen and bursts where the player taps it.
// Spins continue meanwhile.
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

    double type_;  // as sent by the server
    Chips win_;
    Ref<Sprite> ball_;
};

}  // namespace slots
