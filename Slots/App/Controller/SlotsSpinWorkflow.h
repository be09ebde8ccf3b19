#pragma once

#include "Slots/App/Controller/FlowQueue.h"

namespace slots {

class SlotsSpinFlowItem;

// The spin queue of the reel grid: wind-up, waiting, stopping column by column, and the end of the spin.
class SlotsSpinWorkflow : public FlowQueue<SlotsSpinItemsWidget> {
  public:
    using FlowQueue::FlowQueue;

    void removeAllFlows() { flowItemsList_.clear(); }
    // Takes out the waiting steps and the time-out: the result is here.
    void removeSpinTimeOutFlow();
    // The spin was refused: the reels wait only one second more.
    void setSpinTimeOutFlowShorter(bool needAlert);
    // The stop step of a column, or nothing.
    Ref<SlotsSpinFlowItem> getSpinFlow(int column) const;
    // The player's stop.
    void userStopSpin();
};

}  // namespace slots
