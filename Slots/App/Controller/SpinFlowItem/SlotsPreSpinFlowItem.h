#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsColumnFlowItem.h"

namespace slots {

// Starts a column: a short move backwards, then accelerating scrolling. The last column adds the waiting
// steps.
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
