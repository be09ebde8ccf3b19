#pragma once

#include <string_view>

#include "Slots/App/Controller/FlowQueue.h"

namespace slots {

// The result queue of the game view: everything that follows a spin. Stands still while the reels spin.
class SlotsWorkflow : public FlowQueue<SlotsBaseGameView> {
  public:
    using FlowQueue::FlowQueue;

    // Both call the steps' cleanup, which may queue new ones.
    void removeFlowsByName(std::string_view name);
    void removeAllFlows();
};

}  // namespace slots
