/*
 * Looks up the symbol in a cell for machines whose spin result is one strip offset per column.
 * Once offsets exist, getSpinResult reads the column's strip; until then it reads restoreResult,
 * which setSpinResult fills with whole symbols. getUserResult uses the same lookup, so it returns
 * symbols in both states.
 */
#include "Slots/App/View/Sticky/SlotsStickyStateManager.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/StateAs.h"

namespace slots {
namespace {
const bool registered = SlotsMachineType::add<SlotsStickyStateManager>(
    {.id = 2, .view = "SlotsStickyGameView", .initialSymbols = SlotsStickyStateManager::FIRST_SYMBOLS});
}

int SlotsStickyStateManager::getSpinResult(int column, int row) const {
    const auto index = static_cast<std::size_t>(column - 1);
    if (column < 1 || index >= stickyElementList.size()) return 0;
    if (index < spinResult.size()) {
        // Finds the symbol for a row. Row 0 is above the window, and shows the last symbol of the strip if
        // the offset is 0.
        const std::vector<int>& strip = stickyElementList[index];
        // With 5 symbols and offset 0, row 1 gives 0 + 1 + 5 - 1 = 5 and wraps to index 0, while
        // row 0 gives 4. Adding the size first keeps row 0 from going below zero.
        const auto offset = static_cast<std::size_t>(spinResult[index] + row) + strip.size() - 1;
        return strip.empty() ? 0 : strip[offset % strip.size()];
    }
    // The saved symbols cover only the window, so there is nothing to show above it.
    if (row < 1) return 0;
    const std::size_t cell = cellIndex(column, row);
    return cell < restoreResult.size() ? restoreResult[cell] : 0;
}

int SlotsStickyStateManager::getSpinResultFromStrip(int column, int row, bool, std::optional<int>) const {
    return getSpinResult(column, row);
}

void SlotsStickyStateManager::setSpinResult(std::vector<int> result, std::size_t) {
    restoreResult = std::move(result);
}

std::vector<int> SlotsStickyStateManager::getUserResult() const {
    std::vector<int> symbols;
    for (int row = 1; row <= rowCount(); ++row) {
        for (int column = 1; column <= columnCount(); ++column) symbols.push_back(getSpinResult(column, row));
    }
    return symbols;
}

void SlotsStickyStateManager::applyFeature(std::optional<int>, const std::vector<int>& strips) {
    stickyWildCells = strips;
}

SlotsStickyStateManager& stickyState() {
    return stateAs<SlotsStickyStateManager>();
}

}  // namespace slots
