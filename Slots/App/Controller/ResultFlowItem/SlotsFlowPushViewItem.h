#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Calls a function once and then stays queued until it is removed.
class SlotsFlowPushViewItem : public SlotsResultFlowItem {
  public:
    SlotsFlowPushViewItem(std::string stepName, int sort, std::function<void()> handler)
        : flowHandler_(std::move(handler)) {
        name = std::move(stepName);
        flowSort = sort;
        pauseFlow = false;
        delayTime = 0;
    }

  protected:
    void start() override { flowHandler_(); }

  private:
    std::function<void()> flowHandler_;
};

}  // namespace slots
