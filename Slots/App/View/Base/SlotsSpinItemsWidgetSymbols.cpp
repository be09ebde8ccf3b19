/*
 * Picks symbols out of the reel table and marks, animates, fades or moves them. Cells count
 * columns and rows from 1; rows beyond tableRowCount are the buffer. Lookups by id use cellsOf,
 * and lookups by line use cellsOnLines. Both return cells, which callers turn back into symbols
 * with item(). Marks for a win live in the symbols and in winShadow_, and stay until
 * resetItemState or clearWinShadow takes them away.
 */
#include <algorithm>

#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Base/SlotsWinShadow.h"

// The part of SlotsSpinItemsWidget that finds symbols, shows their wins, and moves all symbols at once.

namespace slots {
namespace {
// Added and then subtracted after landing, so the bounce leaves a symbol where it landed.
constexpr float LANDING_BOUNCE = 15;
}

// ---- symbols and their cells -----------------------------------------------------------------------------

void SlotsSpinItemsWidget::forVisibleItems(const Visit& visit) {
    // Goes row by row. item() is dereferenced unchecked, so each visible cell must hold a symbol.
    for (int row = 1; row <= tableRowCount; ++row) {
        for (int column = 1; column <= tableColumnCount; ++column) visit(*item({column, row}), {column, row});
    }
}

// With 3 table rows and 5 rows in itemList this visits rows 4 and 5 of each column; without extra
// rows it visits nothing.
void SlotsSpinItemsWidget::forBufferItems(const Visit& visit) {
    for (int column = 1; column <= tableColumnCount; ++column) {
        for (int row = tableRowCount + 1; row <= itemList.rows(); ++row) {
            visit(*item({column, row}), {column, row});
        }
    }
}

std::vector<Cell> SlotsSpinItemsWidget::cellsOf(int itemId) {
    std::vector<Cell> cells;
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        if (symbol.itemId == itemId) cells.push_back(cell);
    });
    return cells;
}

std::vector<Cell> SlotsSpinItemsWidget::cellsOnLines(const std::vector<int>& lines) const {
    std::vector<Cell> cells;
    for (const int line : lines) {
        // A line wins from column 1 onwards: a count of 3 yields columns 1 to 3. The cap keeps a
        // larger count inside the table.
        const int count = std::min(state().lineResults.getLineElementCount(line), tableColumnCount);
        for (int column = 1; column <= count; ++column) {
            const Cell cell{column, state().getLinePoints(line, column)};
            // Empty cells are dropped here, so callers may dereference item(cell) without a check.
            // A cell where two lines cross is returned twice.
            if (item(cell)) cells.push_back(cell);
        }
    }
    return cells;
}

// ---- wins ------------------------------------------------------------------------------------------------

void SlotsSpinItemsWidget::checkItemIsWin() {
    // Only sets flags, so a cell listed twice does no harm, but flags of an earlier result need
    // resetItemState first.
    for (const Cell cell : cellsOnLines(state().lineResults.winningLines())) item(cell)->isWin = true;
}

// Covers itemList as a whole, so a flag on a buffer symbol is cleared too.
void SlotsSpinItemsWidget::resetItemState() {
    for (const auto& symbol : itemList) symbol->isWin = false;
}

void SlotsSpinItemsWidget::showWinningItemAnimation(int line) {
    const std::vector<Cell> cells = cellsOnLines({line});
    for (const Cell cell : cells) item(cell)->showWinEffect(false);
    playLineSound(cells);
}

void SlotsSpinItemsWidget::playLineSound(const std::vector<Cell>& line) {
    const auto isWild = [this](Cell cell) { return item(cell)->itemId == config().wildElementId; };
    // The sound plays once, however many wilds the line has.
    if (std::ranges::any_of(line, isWild)) playSound("SlotsAudio_wild");
}

void SlotsSpinItemsWidget::showWinShadow(int line) {
    // The symbols raised for the previous line must drop back before others are raised. A negative
    // line stops after this and leaves the shadow hidden.
    clearWinShadow();
    winShadow_->setVisible(line >= 0);
    if (line < 0) return;
    const Size size{config().elementWidth, config().elementHeight};
    std::vector<Rect> holes;
    for (const Cell cell : cellsOnLines({line})) {
        // Default positions are cell centres, while a hole starts at its lower left corner. For a
        // 100 by 80 cell centred at (150, 120) the hole starts at (100, 80).
        const Point corner = getElementDefaultPosition(cell.col, cell.row) - size.center();
        holes.push_back({corner.x, corner.y, size.width, size.height});
        item(cell)->setZOrderForWin(true);
    }
    winShadow_->setHoles(std::move(holes));
}

// Leaves the shadow's visibility alone. A visible shadow without holes darkens its whole area, so
// use showWinShadow with a negative line to hide it.
void SlotsSpinItemsWidget::clearWinShadow() {
    winShadow_->setHoles({});
    for (const auto& symbol : itemList) symbol->setZOrderForWin(false);
}

void SlotsSpinItemsWidget::showScatterAnimation() {
    celebrateItems(config().scatterElementId, "SlotsAudio_scatter");
}

void SlotsSpinItemsWidget::showBonusAnimation() {
    celebrateItems(config().bonusElementId, "SlotsAudio_bonus");
}

void SlotsSpinItemsWidget::celebrateItems(int itemId, const char* sound) {
    // Flows queued under this name are taken out before the symbols start their own show.
    delegate.workflow.removeFlowsByName(SlotsStep::ShowWinLines);
    showAnimationForever(itemId);
    playSound(sound);
}

void SlotsSpinItemsWidget::showAnimationForever(int itemId) {
    for (const Cell cell : cellsOf(itemId)) item(cell)->showAnimation(true);
}

void SlotsSpinItemsWidget::showAnimation(int itemId, int animationId) {
    for (const Cell cell : cellsOf(itemId)) {
        // animationId matters only to scripted machines; the others play the same animation as
        // showAnimationForever.
        if (config().elementAnimationScript) {
            item(cell)->showScriptAnimation(animationId);
        } else {
            item(cell)->showAnimation(true);
        }
    }
}

void SlotsSpinItemsWidget::stopAllAnimations() {
    forVisibleItems([](SlotsItemSprite& symbol, Cell) { symbol.stopEffects(); });
    // The line view may be absent here, whereas the two column effect methods below need it.
    if (delegate.lineView) delegate.lineView->clearAllElementRect();
}

void SlotsSpinItemsWidget::showScatterColumnEffect(int column) {
    delegate.lineView->addAroundColumnEffect(column);
}

void SlotsSpinItemsWidget::stopScatterColumnEffect() {
    delegate.lineView->clearColumnRect();
}

// ---- many symbols at once --------------------------------------------------------------------------------

void SlotsSpinItemsWidget::showSavedResult() {
    changeAllItems(false);
    setResultItems();
}

void SlotsSpinItemsWidget::changeAllItems(bool isFreeSpin) {
    for (const auto& symbol : itemList) {
        if (isFreeSpin) {
            symbol->showFreeSpin();
        } else {
            symbol->showNormal();
        }
    }
}

// The offset counts from the default position, not the current one, so repeated calls do not add
// up.
void SlotsSpinItemsWidget::placeAllItems(Point offset) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        symbol.setPosition(getElementDefaultPosition(cell.col, cell.row) + offset);
    });
}

void SlotsSpinItemsWidget::showAllItems(bool isShow) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) { symbol.setVisible(isShow); });
}

void SlotsSpinItemsWidget::fadeAllItems(int opacity) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) { symbol.setOpacity(opacity); });
}

// Fades opacity over 0.1 seconds and leaves the visible flag as it is, unlike showAllItems.
void SlotsSpinItemsWidget::showBonusItems(bool isShow) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) {
        if (symbol.itemId == config().bonusElementId)
            symbol.run(isShow ? act::fadeIn(0.1) : act::fadeOut(0.1));
    });
}

// The move is relative: after placeAllItems({0, 600}) a distance of -600 brings the symbols home.
void SlotsSpinItemsWidget::dropAllItems(float distance,
                                        const std::function<void(SlotsItemSprite&)>& onLanded) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        // onLanded is copied because symbols land after this method has returned. It may be empty.
        const auto land = [onLanded, &symbol] {
            if (onLanded) onLanded(symbol);
        };
        symbol.run(
            act::sequence({act::delay(0.2 * (tableRowCount - cell.row) + 0.1 * cell.col),
                           act::moveBy(1.0, {0, distance}, Ease::expoIn()), act::call(land),
                           act::moveBy(0.1, {0, LANDING_BOUNCE}), act::moveBy(0.1, {0, -LANDING_BOUNCE})}));
    });
}

void SlotsSpinItemsWidget::showBufferItems(bool isShow) {
    forBufferItems([&](SlotsItemSprite& symbol, Cell) { symbol.setVisible(isShow); });
}

void SlotsSpinItemsWidget::hideBufferItem(int column) {
    forBufferItems([&](SlotsItemSprite& symbol, Cell cell) {
        if (cell.col == column) symbol.setVisible(false);
    });
}

// Undoes the offset, hiding and fading of visible symbols; buffer symbols keep their state.
void SlotsSpinItemsWidget::resetAllItems() {
    placeAllItems({});
    showAllItems(true);
    fadeAllItems(255);
}

}  // namespace slots
