#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Starts the next automatic or free spin after a delay.
class SlotsFlowDelaySpinItem : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowDelaySpinItem(const StepPlan& plan);
    void update(double dt) override;

  private:
    void leadUp(double dt);

    double time_ = 0;  // since the wait began
};

}  // namespace slots
