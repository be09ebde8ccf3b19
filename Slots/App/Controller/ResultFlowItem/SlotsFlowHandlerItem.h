#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Calls a function once, when the step's turn comes.
class SlotsFlowHandlerItem : public SlotsResultFlowItem {
  public:
    SlotsFlowHandlerItem(const StepOptions& options, std::function<void()> handler);
    void update(double dt) override;
    // Ends the step before its duration is over. Called when the action that the function has started is
    // finished.
    void finishEarly() { closeDelayTime_ = 0; }

  private:
    std::function<void()> flowHandler_;
    double closeDelayTime_;
};

}  // namespace slots
