#pragma once

#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushViewItem.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

// Everything waits while the kittens' side panel slides in and its counters are filled. The view that shows
// the panel releases the step.
class SlotsFlowKittenSetFeaturePanel : public SlotsFlowPushViewItem {
  public:
    explicit SlotsFlowKittenSetFeaturePanel(std::function<void()> showFreeSpinPanel)
        : SlotsFlowPushViewItem("KittenSetFeaturePanel", SlotsWorkflowSort::ScatterStart + 1,
                                std::move(showFreeSpinPanel)) {
        pauseFlow = true;
    }
    void cleanup() override { pauseFlow = false; }
};

}  // namespace slots
