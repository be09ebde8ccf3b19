#pragma once

#include <optional>

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// Equal tall symbols side by side, from the first column on.
struct TallSymbolRun {
    int symbol = 0;
    int row = 0;
    int columns = 0;

    bool operator==(const TallSymbolRun&) const = default;
};

// What the machines with symbols two cells tall have in common.
class SlotsTallSymbolStateManager : public SlotsBaseStateManager {
  public:
    // Length of the run of a symbol along a row, from the first column on.
    int getColumnItemCount(int itemNum, int row) const {
        int run = 0;
        while (run < columnCount() && getSpinResult(run + 1, row) == itemNum) ++run;
        return run;
    }

    // The run that celebrates the spin's win: the uppermost one of two columns or more. What stands in the
    // last row shows only its upper half and celebrates nothing.
    virtual std::optional<TallSymbolRun> winningRun() const {
        if (win() <= 0) return {};
        for (int row = 1; row < rowCount(); ++row) {
            const int symbol = getSpinResult(1, row);
            const int columns = machineConfig->isTall(symbol) ? getColumnItemCount(symbol, row) : 0;
            if (columns > 1) return TallSymbolRun{symbol, row, columns};
        }
        return {};
    }
};

}  // namespace slots
