#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowItem.h"

namespace slots {

// Wait for a result after the symbols have fallen out: the column is empty, and the symbols return if the
// wait times out.
class SlotsSpinTimeOutFlowDropItem : public SlotsSpinTimeOutFlowItem {
  public:
    SlotsSpinTimeOutFlowDropItem() { m_spinSpeed = 0; }
};

}  // namespace slots
