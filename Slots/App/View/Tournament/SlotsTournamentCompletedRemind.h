#pragma once

#include "Slots/App/View/Tournament/SlotsTournamentPopup.h"
#include "host/HostEvents.h"

namespace slots {

// Pop-up with the result of a tournament that ended while the player was elsewhere. Only the developer menu
// shows it. Takes the machine's name and picture, as the machine may no longer be in the catalogue.
class SlotsTournamentCompletedRemind : public SlotsTournamentPopup {
  public:
    SlotsTournamentCompletedRemind(host::SlotsCurrentGameEndMessage end, std::string machineName,
                                   std::string picturePath)
        : end_(std::move(end)), machineName_(std::move(machineName)), picturePath_(std::move(picturePath)) {}

  protected:
    void loadUI() override;

  private:
    SlotsMachineInfo machine() const;

    const host::SlotsCurrentGameEndMessage end_;
    const std::string machineName_, picturePath_;
};

}  // namespace slots
