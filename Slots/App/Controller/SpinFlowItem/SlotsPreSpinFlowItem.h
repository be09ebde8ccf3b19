#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsColumnFlowItem.h"

namespace slots {

// Starts a column: a short lift, then an accelerating fall. The last column to start adds the waiting steps.
class SlotsPreSpinFlowItem : public SlotsColumnFlowItem {
  public:
    SlotsPreSpinFlowItem();
    void update(double dt) override;

    bool isMoveUp = false;

  protected:
    void finish();

  private:
    double spinSpeed_ = 200;  // points per second
};

}  // namespace slots
