#pragma once

#include "Slots/App/View/Tournament/SlotsTournamentPopup.h"
#include "host/HostEvents.h"

namespace slots {

// Pop-up with the player's result when the tournament ends.
class SlotsTournamentTimeOver : public SlotsTournamentPopup {
  public:
    explicit SlotsTournamentTimeOver(host::SlotsCurrentGameEndMessage end) : end_(std::move(end)) {}

  protected:
    void loadUI() override;

  private:
    const host::SlotsCurrentGameEndMessage end_;
};

}  // namespace slots
