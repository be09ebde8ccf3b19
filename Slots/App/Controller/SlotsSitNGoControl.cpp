#include "Slots/App/Controller/SlotsTournamentControl.h"

namespace slots {

// Sit-and-go tournaments keep the background of the machine and can be left without confirmation.
class SlotsSitNGoControl : public SlotsTournamentControl {
  public:
    using SlotsTournamentControl::SlotsTournamentControl;

  protected:
    void changeBackground() override {}
    bool asksBeforeLeaving() const override { return false; }
};

static const bool registered = Controls::all().add<SlotsSitNGoControl>("SlotsSitNGoControl");

}  // namespace slots
