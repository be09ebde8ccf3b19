#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowItem.h"

namespace slots {

// The symbols have fallen out: the wait shows an empty column, its end brings them back.
class SlotsSpinTimeOutFlowDropItem : public SlotsSpinTimeOutFlowItem {
  public:
    SlotsSpinTimeOutFlowDropItem() { m_spinSpeed = 0; }
};

}  // namespace slots
