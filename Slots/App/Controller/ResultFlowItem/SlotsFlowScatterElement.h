#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// The scatter symbols animate; they go on while the celebration and the start page show over them.
class SlotsFlowScatterElement : public SlotsResultFlowItem {
  public:
    explicit SlotsFlowScatterElement(double showTime);
    void update(double dt) override;

  private:
    double showTime_;
    bool isShowing_ = false;
};

}  // namespace slots
