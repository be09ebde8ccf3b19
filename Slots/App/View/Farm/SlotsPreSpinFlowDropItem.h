#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsPreSpinFlowItem.h"

namespace slots {

// Start of a spin in which the symbols fall out of the reels, the lowest row first.
class SlotsPreSpinFlowDropItem : public SlotsPreSpinFlowItem {
  public:
    explicit SlotsPreSpinFlowDropItem(int rowCount);
    void update(double dt) override;

  private:
    void drop();

    int tableRowCount_;
    bool hasStartedDrop_ = false;
};

}  // namespace slots
