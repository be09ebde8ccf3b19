#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"
#include "Slots/App/View/Public/TournamentWidgets.h"

namespace slots {

// The credits do not pay for another spin. Blocks for good: the pop-up leads away from the machine.
class SlotsFlowShowNoCredits : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowShowNoCredits(TournamentResult result);
    void update(double dt) override;

  private:
    // Free spins won with the last credits are played first.
    bool isPlayOver() const;

    TournamentResult result_;
    bool isShowing_ = false;
};

}  // namespace slots
