#pragma once

#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushViewItem.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

// Everything waits while the kittens' side panel slides in and its counters are filled. The view that shows
// the panel releases the step.
class SlotsFlowKittenSetFeaturePanel : public SlotsFlowPushViewItem {
  public:
    SlotsFlowKittenSetFeaturePanel(std::function<void()> showFreeSpinPanel, std::function<void()> breakOff)
        : SlotsFlowPushViewItem("KittenSetFeaturePanel", SlotsWorkflowSort::ScatterStart + 1,
                                std::move(showFreeSpinPanel)),
          breakOff_(std::move(breakOff)) {
        pauseFlow = true;
    }
    void cleanup() override { breakOff_(); }

  private:
    std::function<void()> breakOff_;
};

}  // namespace slots
