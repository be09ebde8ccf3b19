#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// The scatter symbols animate; they go on while the celebration and the start page show over them.
class SlotsFlowScatterElement : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowScatterElement(double showTime);
    void update(double dt) override;

  private:
    // The figures beside the reels have leaped when the last reel stood, and had a rest.
    static constexpr double JOY_RETURNS = 4.5;

    double showTime_;
    double untilJoy_ = JOY_RETURNS;
    bool isShowing_ = false;
};

}  // namespace slots
