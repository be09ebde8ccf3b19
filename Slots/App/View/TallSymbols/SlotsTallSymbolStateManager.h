#pragma once

#include <optional>

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// Equal tall symbols in adjacent columns, from the first column on.
struct TallSymbolRun {
    int symbol = 0;
    int row = 0;
    int columns = 0;

    bool operator==(const TallSymbolRun&) const = default;
};

// Base class of the states of machines with symbols two cells tall.
class SlotsTallSymbolStateManager : public SlotsBaseStateManager {
  public:
    // Returns how many columns, from the first one on, have this symbol in the row.
    int getColumnItemCount(int itemNum, int row) const {
        int run = 0;
        while (run < columnCount() && getSpinResult(run + 1, row) == itemNum) ++run;
        return run;
    }

    // Returns the run that is animated for the spin's win: the uppermost one of at least two columns. The
    // last row is ignored, as it shows only the upper half of a tall symbol.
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
