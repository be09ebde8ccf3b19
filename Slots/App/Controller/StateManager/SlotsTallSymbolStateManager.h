#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// What the machines with symbols two cells tall have in common.
class SlotsTallSymbolStateManager : public SlotsBaseStateManager {
  public:
    // Length of the run of a symbol along a row, from the first column on.
    int getColumnItemCount(int itemNum, int row) const {
        int run = 0;
        while (run < columnCount() && getSpinResult(run + 1, row) == itemNum) ++run;
        return run;
    }
};

}  // namespace slots
