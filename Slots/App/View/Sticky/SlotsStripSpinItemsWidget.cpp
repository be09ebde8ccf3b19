/*
 * Fills the reels with symbols before the first spin and supplies the strip variants of the spin
 * and time-out steps. When a result arrives, the time-out step is removed, the column step is
 * queued, and only then may the button stop the reels.
 */
#include "Slots/App/View/Sticky/SlotsStripSpinItemsWidget.h"

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowStripItem.h"
#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowStripItem.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Sticky/SlotsStickyStateManager.h"

namespace slots {

void SlotsStripSpinItemsWidget::loadUI() {
    SlotsSpinItemsWidget::loadUI();
    restoreResultItems();
}

// Shows the saved or initial symbols, as the reel strips arrive only after the screen has been shown.
void SlotsStripSpinItemsWidget::restoreResultItems() {
    const auto& last = stickyState().restoreResult;
    // A saved result of another size, including an empty one, is ignored as a whole, and each cell
    // then takes its row number as symbol id.
    const bool fits = last.size() == static_cast<std::size_t>(tableColumnCount * tableRowCount);
    forVisibleItems([&](SlotsItemSprite&, Cell cell) {
        // Symbols are stored row by row: with 5 columns, column 2 of row 3 is at 1 + 2 * 5 = 11.
        const int index = cell.col - 1 + (cell.row - 1) * tableColumnCount;
        int id = fits ? last[static_cast<std::size_t>(index)] : cell.row;
        if (!config().checkElement(id)) id = cell.row;  // replaces symbols that the machine doesn't have
        setItemWithoutRowOrder(cell, id);
    });
}

Ref<SlotsSpinFlowItem> SlotsStripSpinItemsWidget::createSpinFlowItem() {
    return create<SlotsSpinFlowStripItem>();
}

Ref<SlotsSpinTimeOutFlowItem> SlotsStripSpinItemsWidget::createTimeOutFlowItem() {
    return create<SlotsSpinTimeOutFlowStripItem>();
}

void SlotsStripSpinItemsWidget::receiveResult() {
    spinWorkflow.removeSpinTimeOutFlow();
    addSpinColumnFlow();
    delegate.setSpinButtonCanStop();
}

}  // namespace slots
