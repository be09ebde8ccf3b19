#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Calls a function once, in line with the other steps.
class SlotsFlowHandlerItem : public SlotsResultFlowItem {
  public:
    SlotsFlowHandlerItem(std::string stepName, int sort, std::function<void()> handler);
    void update(double dt) override;

    // Seconds that the step stays queued after the call; a blocking one holds back the others for so long.
    double closeDelayTime = 0;

  private:
    std::function<void()> flowHandler_;
    bool hasDone_ = false;
};

}  // namespace slots
