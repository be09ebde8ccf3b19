#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsPreSpinFlowItem.h"

namespace slots {

// Instead of a wind-up the symbols fall out of the window, the lowest row first.
class SlotsPreSpinFlowDropItem : public SlotsPreSpinFlowItem {
  public:
    explicit SlotsPreSpinFlowDropItem(int rowCount);
    void update(double dt) override;

  private:
    void drop();

    int tableRowCount_;
    bool isStartDrop_ = false;
};

}  // namespace slots
