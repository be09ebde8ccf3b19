#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsColumnFlowItem.h"

namespace slots {

// Keeps a column scrolling while the spin result is pending. After the time-out the column returns to its
// rest position.
class SlotsSpinTimeOutFlowItem : public SlotsColumnFlowItem {
  public:
    SlotsSpinTimeOutFlowItem();
    void update(double dt) override;

    double m_spinSpeed = 3000;  // points per second; 0 for columns that do not scroll
    bool isMoveUp = false;
};

}  // namespace slots
