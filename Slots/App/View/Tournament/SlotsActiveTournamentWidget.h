#pragma once

#include "Common/BaseGameView.h"
#include "Slots/App/Controller/SlotsMachineInfo.h"

namespace slots {

// Pop-up that asks for confirmation when the player leaves a running tournament.
class SlotsActiveTournamentWidget : public BaseGameView {
  public:
    SlotsActiveTournamentWidget(const SlotsMachineInfo& machine, std::string typeName)
        : machine_(machine), typeName_(std::move(typeName)) {}
    void init() override;

  private:
    void leaveTournament();

    const SlotsMachineInfo machine_;
    const std::string typeName_;
};

}  // namespace slots
