#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowItem.h"

namespace slots {

// Waiting step of an empty column. It is removed at once, as the symbols fall out only when the result is
// known.
class SlotsSpinTimeOutFlowDropItem : public SlotsSpinTimeOutFlowItem {
  public:
    SlotsSpinTimeOutFlowDropItem() { m_spinSpeed = 0; }
};

}  // namespace slots
