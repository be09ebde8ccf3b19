#pragma once

#include "Slots/App/View/Tournament/SlotsTournamentPopup.h"
#include "host/HostEvents.h"

namespace slots {

// The result of a tournament that ended elsewhere. The machine may have left the catalogue: its name and
// picture come along.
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
