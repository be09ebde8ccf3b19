#pragma once

#include <functional>

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Step that plays an animation, and by default blocks the flow for showTime. A loop then continues until the
// step is removed by name; any other animation is stopped.
class SlotsFlowShowLoopAnimation : public SlotsResultFlowItem {
  public:
    SlotsFlowShowLoopAnimation(std::function<void()> play, std::function<void()> stop);
    void update(double dt) override;
    void cleanup() override;

    bool isLoop = true;
    double showTime = 0;

  private:
    std::function<void()> playHandler_, stopHandler_;
};

}  // namespace slots
