#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Starts the next automatic or free spin after a delay. Waits while the window is hidden.
class SlotsFlowDelaySpinItem : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowDelaySpinItem(const StepOptions& options);
    void update(double dt) override;

  private:
    void doAutoSpin();
};

}  // namespace slots
