#include <algorithm>
#include <set>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Base/SlotsWinShadow.h"

// The part of SlotsSpinItemsWidget that shows wins and moves all symbols at once.

namespace slots {
namespace {
constexpr float LANDING_BOUNCE = 15;
}

// ---- visits ----------------------------------------------------------------------------------------------

void SlotsSpinItemsWidget::forVisibleItems(const Visit& visit) {
    for (int row = 1; row <= tableRowCount; ++row) {
        for (int column = 1; column <= tableColumnCount; ++column) visit(*item({column, row}), {column, row});
    }
}

void SlotsSpinItemsWidget::forBufferItems(const Visit& visit) {
    for (int column = 1; column <= tableColumnCount; ++column) {
        for (int row = tableRowCount + 1; row <= itemList.rows(); ++row) {
            visit(*item({column, row}), {column, row});
        }
    }
}

void SlotsSpinItemsWidget::forWinningCells(int line, const std::function<void(Cell)>& f) const {
    const SlotsBaseStateManager& state = *app().stateManager;
    const int count = std::min(state.getLineElementCount(line), tableColumnCount);
    for (int column = 1; column <= count; ++column) {
        const Cell cell{column, state.getLinePoints(line, column)};
        if (item(cell)) f(cell);
    }
}

// ---- winning symbols -------------------------------------------------------------------------------------

void SlotsSpinItemsWidget::checkItemIsWin() {
    const SlotsBaseStateManager& state = *app().stateManager;
    for (int line = 1; line <= state.getLineCount(); ++line) {
        if (state.getLineIsWin(line)) forWinningCells(line, [this](Cell cell) { item(cell)->isWin = true; });
    }
}

void SlotsSpinItemsWidget::showWinningItemAnimation(int line) {
    bool hasWild = false;
    forWinningCells(line, [&](Cell cell) {
        item(cell)->showWinEffect(false);
        hasWild = hasWild || item(cell)->itemId == config().wildElementId;
    });
    if (hasWild) playSound("SlotsAudio_wild");
}

void SlotsSpinItemsWidget::showWinShadow(int line) {
    winShadow_->setVisible(line >= 0);
    clearWinShadow();
    if (line < 0) return;
    const Size cellSize{config().elementWidth, config().elementHeight};
    std::vector<Rect> holes;
    forWinningCells(line, [&](Cell cell) {
        const Point corner = getElementDefaultPostion(cell.col, cell.row) - cellSize.center();
        holes.push_back({corner.x, corner.y, cellSize.width, cellSize.height});
        item(cell)->setZOrderForWin(true);
    });
    winShadow_->setHoles(std::move(holes));
}

void SlotsSpinItemsWidget::clearWinShadow() {
    winShadow_->setHoles({});
    for (const auto& symbol : itemList) symbol->setZOrderForWin(false);
}

void SlotsSpinItemsWidget::showScatterAnimation() {
    endLineCycle();
    showAnimationForever(config().scatterElementId);
    playSound("SlotsAudio_scatter");
}

void SlotsSpinItemsWidget::showBonusAnimation() {
    endLineCycle();
    showAnimationForever(config().bonusElementId);
    playSound("SlotsAudio_bonus");
}

void SlotsSpinItemsWidget::endLineCycle() {
    delegate.workflow.removeFlowsByName(SlotsStep::ShowWinLines);
}

void SlotsSpinItemsWidget::showAnimationForever(int itemId) {
    forVisibleItems([itemId](SlotsItemSprite& symbol, Cell) {
        if (symbol.itemId == itemId) symbol.showAnimation(true);
    });
}

void SlotsSpinItemsWidget::showAnimation(int itemId, int animationId) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) {
        if (symbol.itemId != itemId) return;
        if (config().elementAnimationScript) {
            symbol.showScriptAnimation(animationId);
        } else {
            symbol.showAnimation(true);
        }
    });
}

void SlotsSpinItemsWidget::stopAllAnimations() {
    forVisibleItems([](SlotsItemSprite& symbol, Cell) { symbol.stopEffects(); });
    if (delegate.lineView) delegate.lineView->clearAllElementRect();
}

void SlotsSpinItemsWidget::showScatterColumnEffect(int column) {
    delegate.lineView->addAroundColulmnEffect(column);
}

void SlotsSpinItemsWidget::stopScatterCollumnEffect() {
    delegate.lineView->clearColumnRect();
}

// ---- all symbols at once ---------------------------------------------------------------------------------

void SlotsSpinItemsWidget::changeAllItems(bool isFreeSpin) {
    for (const auto& symbol : itemList) {
        if (isFreeSpin) {
            symbol->showFreeSpin();
        } else {
            symbol->showNormal();
        }
    }
}

void SlotsSpinItemsWidget::moveAllItems(Point offset) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) { symbol.setPosition(symbol.position() + offset); });
}

void SlotsSpinItemsWidget::placeAllItems(Point offset) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        symbol.setPosition(getElementDefaultPostion(cell.col, cell.row) + offset);
    });
}

void SlotsSpinItemsWidget::showAllItems(bool isShow) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) { symbol.setVisible(isShow); });
}

void SlotsSpinItemsWidget::fadeAllItems(int opacity) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) { symbol.setOpacity(opacity); });
}

void SlotsSpinItemsWidget::showBonusItems(bool isShow) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell) {
        if (symbol.itemId == config().bonusElementId)
            symbol.run(isShow ? act::fadeIn(0.1) : act::fadeOut(0.1));
    });
}

void SlotsSpinItemsWidget::dropAllItems(float distance,
                                        const std::function<void(SlotsItemSprite&)>& onLanded) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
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

void SlotsSpinItemsWidget::resetAllItems() {
    placeAllItems({});
    showAllItems(true);
    fadeAllItems(255);
}

}  // namespace slots
