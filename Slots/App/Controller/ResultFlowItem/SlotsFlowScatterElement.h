#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// The scatter symbols animate; they go on while the celebration and the start page show over them.
class SlotsFlowScatterElement : public SlotsResultFlowItem {
  public:
    SlotsFlowScatterElement();
    void update(double dt) override;

    double showTime = 2;

  private:
    bool isShowing_ = false;
};

}  // namespace slots
