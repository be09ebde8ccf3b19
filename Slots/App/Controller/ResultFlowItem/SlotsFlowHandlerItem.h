#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Calls a function once, in line with the other steps.
class SlotsFlowHandlerItem : public SlotsResultFlowItem {
  public:
    SlotsFlowHandlerItem(const StepOptions& plan, std::function<void()> handler);
    void update(double dt) override;
    // What it has begun is over: the step stays no longer.
    void finishEarly() { closeDelayTime_ = 0; }

  private:
    std::function<void()> flowHandler_;
    double closeDelayTime_;
    bool hasCalled_ = false;
};

}  // namespace slots
