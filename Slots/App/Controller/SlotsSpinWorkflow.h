#pragma once

#include "Slots/App/Controller/FlowQueue.h"

namespace slots {

class SlotsSpinFlowItem;

// Queue of the reel steps: wind-up, waiting, stopping column by column, and the end of the spin.
class SlotsSpinWorkflow : public FlowQueue<SlotsSpinItemsWidget> {
  public:
    using FlowQueue::FlowQueue;

    void removeAllFlows() { flowItemsList_.clear(); }
    // Removes the waiting steps and the time-out.
    void removeSpinTimeOutFlow();
    // Shortens the waiting time to one second after the spin has failed.
    void setSpinTimeOutFlowShorter(bool needAlert);
    // Returns the step that stops a column, or null.
    Ref<SlotsSpinFlowItem> getSpinFlow(int column) const;
    // Stops the reels early, when the player presses the stop button.
    void userStopSpin();
};

}  // namespace slots
