#pragma once

#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushViewItem.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

// Step that blocks the flow while a side panel slides in and its counters for the free spins are filled. The
// view that shows the panel ends the step.
class SlotsFlowKittenSetFeaturePanel : public SlotsFlowPushViewItem {
  public:
    SlotsFlowKittenSetFeaturePanel(std::function<void()> showFreeSpinPanel, std::function<void()> breakOff)
        : SlotsFlowPushViewItem("KittenSetFeaturePanel", SlotsWorkflowSort::ScatterStart + 1,
                                std::move(showFreeSpinPanel)),
          onCancel_(std::move(breakOff)) {
        pauseFlow = true;
    }
    void cleanup() override { onCancel_(); }

  private:
    std::function<void()> onCancel_;
};

}  // namespace slots
