#include "Slots/App/Controller/SlotsTournamentControl.h"

namespace slots {

// The sit-and-go room keeps its own background and can be left at any time.
class SlotsSitNGoControl : public SlotsTournamentControl {
  public:
    using SlotsTournamentControl::SlotsTournamentControl;

  protected:
    void changeBackground() override {}
    bool asksBeforeLeaving() const override { return false; }
};

static const bool registered = Controls::all().add<SlotsSitNGoControl>("SlotsSitNGoControl");

}  // namespace slots
