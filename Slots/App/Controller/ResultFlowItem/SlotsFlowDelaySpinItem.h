#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Starts the next automatic or free spin after a delay.
class SlotsFlowDelaySpinItem : public SlotsResultFlowItem {
  public:
    SlotsFlowDelaySpinItem(std::string stepName, int sort, double delay);
    void update(double dt) override;
};

}  // namespace slots
