#pragma once

#include "Common/Prelude.h"
#include "Slots/App/Controller/SlotsMachineInfo.h"

namespace slots {

// Asks whoever wants to leave a running tournament.
class SlotsActiveTournamentWidget : public Panel {
  public:
    explicit SlotsActiveTournamentWidget(const SlotsMachineInfo& machine) : machine_(machine) {}
    void init() override;

  private:
    void leaveTournament();

    const SlotsMachineInfo machine_;
};

}  // namespace slots
