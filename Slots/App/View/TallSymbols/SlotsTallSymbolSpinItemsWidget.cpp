/*
 * Keeps reels with two-cell symbols consistent: the cell below a tall symbol is hidden while the
 * reels rest, and shown again for a spin. Visibility is derived from the symbol ids, so hideItem
 * has to run after each change of symbols, as in setBufferItems, setResultItems and resetAllItems.
 * The symbols in hidden rows are random, but canScrollPast limits which of them may appear there.
 */
#include "Slots/App/View/TallSymbols/SlotsTallSymbolSpinItemsWidget.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/TallSymbols/SlotsTallSymbolItemSprite.h"

namespace slots {

Ref<SlotsItemSprite> SlotsTallSymbolSpinItemsWidget::createItemSprite(int id) {
    return create<SlotsTallSymbolItemSprite>(id);
}

void SlotsTallSymbolSpinItemsWidget::loadUI() {
    SlotsSpinItemsWidget::loadUI();
    forVisibleItems(
        [this](SlotsItemSprite& symbol, Cell cell) { setItemWithoutRowOrder(cell, symbol.itemId); });
}

// ---- hidden symbols --------------------------------------------------------------------------------------

void SlotsTallSymbolSpinItemsWidget::setBufferItems() {
    // The remainder of a division by the smaller id is below both ids. If they were 9 and 12, a
    // rejected 13 would become 13 % 9 = 4, and a rejected 3 would stay 3.
    const int commonSymbols = std::min(config().scatterElementId, SLOTS_VAMPIRE_ITEM_WHITE);
    forBufferItems([&](SlotsItemSprite&, Cell cell) {
        const int id = config().getRandomElement(Engine::get().random().whole(1, 32767));
        setItemWithoutRowOrder(cell, canScrollPast(id, cell) ? id : id % commonSymbols);
    });
    hideItem();
}

// Whether a symbol may occur in a hidden row. A scatter right below the window would suggest a near miss.
bool SlotsTallSymbolSpinItemsWidget::canScrollPast(int id, Cell cell) const {
    const bool isScatter = id == config().scatterElementId;
    const bool isScatterColumn = cell.col <= STICKY_SCATTER_APPEAR_MAX_COLUMN;
    // In the row right below the window, tall symbols are allowed. Outside free spins, columns
    // after the scatter columns accept nothing here, so their ids all go through the remainder in
    // setBufferItems.
    if (cell.row == tableRowCount + 1) return !isScatter && (delegate.isFreeSpin() || isScatterColumn);
    // In the other hidden rows, tall symbols are refused, and a scatter may occur only in the
    // scatter columns and not in the last row.
    return !config().isTall(id) && (!isScatter || (isScatterColumn && cell.row < itemList.rows()));
}

// ---- cells below tall symbols ----------------------------------------------------------------------------

void SlotsTallSymbolSpinItemsWidget::startSpin() {
    SlotsSpinItemsWidget::startSpin();
    // Cells hidden below the last result's tall symbols would otherwise leave gaps in the moving
    // reels.
    showItem();
}

void SlotsTallSymbolSpinItemsWidget::setResultItems() {
    SlotsSpinItemsWidget::setResultItems();
    hideItem();
}

void SlotsTallSymbolSpinItemsWidget::resetAllItems() {
    SlotsSpinItemsWidget::resetAllItems();
    hideItem();
}

// Highlights the symbols of a line. A line through the lower half of a tall symbol highlights the whole
// symbol.
void SlotsTallSymbolSpinItemsWidget::showWinShadow(int line) {
    SlotsSpinItemsWidget::showWinShadow(line);
    // A negative number stands for no single line, so there are no cells to look up.
    if (line < 0) return;
    for (const Cell cell : cellsOnLines({line})) {
        const auto above = cell.row > 1 ? item({cell.col, cell.row - 1}) : nullptr;
        if (above && config().isTall(above->itemId)) above->setZOrderForWin(true);
    }
}

// Sets each cell's visibility from the symbol above it, so a cell hidden earlier is shown again
// once that symbol is no longer tall. Row 1 is skipped, as it has no cell above. Rows below the
// window are included: a tall symbol in the last visible row hides the cell under it.
void SlotsTallSymbolSpinItemsWidget::hideItem() {
    for (int row = 2; row <= itemList.rows(); ++row) {
        for (int column = 1; column <= tableColumnCount; ++column)
            item({column, row})->setVisible(!config().isTall(item({column, row - 1})->itemId));
    }
}

void SlotsTallSymbolSpinItemsWidget::showItem() {
    for (const auto& symbol : itemList) symbol->setVisible(true);
}

}  // namespace slots
