#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsColumnFlowItem.h"

namespace slots {

// The wind-up of a column: a short lift, then an accelerating fall. The last spinning column hands over to
// the waiting steps.
class SlotsPreSpinFlowItem : public SlotsColumnFlowItem {
  public:
    SlotsPreSpinFlowItem();
    void update(double dt) override;

    bool isMoveUp = false;

  protected:
    void finish();

  private:
    double spinSpeed_ = 200;  // points a second
};

}  // namespace slots
