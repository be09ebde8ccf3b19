#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsColumnFlowItem.h"

namespace slots {

// Keeps a column scrolling while the server's answer is awaited; when the wait runs out, the column goes
// back to rest.
class SlotsSpinTimeOutFlowItem : public SlotsColumnFlowItem {
  public:
    SlotsSpinTimeOutFlowItem();
    void update(double dt) override;

    double m_spinSpeed = 3000;  // points a second, 0 for columns that do not scroll
    bool isMoveUp = false;
};

}  // namespace slots
