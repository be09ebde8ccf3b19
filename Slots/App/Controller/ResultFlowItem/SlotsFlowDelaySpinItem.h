#pragma once

#include "Slots/App/Controller/SlotsFlowBaseItem.h"

namespace slots {

// Starts the next automatic or free spin after a delay. Waits while the window is hidden.
class SlotsFlowDelaySpinItem : public SlotsResultFlowItem {
  public:
    using SlotsResultFlowItem::SlotsResultFlowItem;
    void update(double dt) override;

  protected:
    void start() override;
};

}  // namespace slots
