#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowItem.h"

namespace slots {

// End of a spin in which the result falls into the column from above, the lowest row first.
class SlotsSpinFlowDropItem : public SlotsSpinFlowItem {
  public:
    explicit SlotsSpinFlowDropItem(int rowCount);

  protected:
    void scroll(double) override {}
    void moveToResultPosition() override;
    void settle(double dt) override;

  private:
    int tableRowCount_;
    double droppingTime_ = 0;
};

}  // namespace slots
