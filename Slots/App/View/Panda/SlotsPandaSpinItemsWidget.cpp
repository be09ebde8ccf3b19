#include "Slots/App/View/Panda/SlotsPandaSpinItemsWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Panda/SlotsPandaItemSprite.h"
#include "Slots/App/View/Panda/SlotsPandaLetters.h"
#include "Slots/App/View/Panda/SlotsPandaStateManager.h"

namespace slots {
namespace {

constexpr int MIDDLE_ROW = 2;

const std::vector<int>& letters() {
    return stateAs<SlotsPandaStateManager>().featureStrips;
}

SlotsPandaItemSprite& letterItem(const Ref<SlotsItemSprite>& item) {
    return static_cast<SlotsPandaItemSprite&>(*item);
}

}  // namespace

Ref<SlotsItemSprite> SlotsPandaSpinItemsWidget::createItemSprite(int id) {
    return create<SlotsPandaItemSprite>(id);
}

// ---- letters ---------------------------------------------------------------------------------------------

std::optional<Cell> SlotsPandaSpinItemsWidget::letterCell(int column) const {
    return SlotsPandaLetters::cellOf(letters(), column, tableRowCount);
}

void SlotsPandaSpinItemsWidget::showLetter(Cell cell) {
    letterItem(item(cell)).showChaseItem(cell.col);
}

void SlotsPandaSpinItemsWidget::clearLetters() {
    for (const auto& symbol : itemList) letterItem(symbol).showChaseItem(0);
}

// Removes the letters of the last free spin, which don't belong to the restored symbols.
void SlotsPandaSpinItemsWidget::showSavedResult() {
    clearLetters();
    SlotsSpinItemsWidget::showSavedResult();
}

void SlotsPandaSpinItemsWidget::receiveResult() {
    clearLetters();
    SlotsSpinItemsWidget::receiveResult();
    ShowChaseFuzzyHide();
}

// Shows the letters of the result before the reels stop, so that they move with their symbols.
void SlotsPandaSpinItemsWidget::ShowChaseFuzzyHide() {
    for (int column = 1; column <= tableColumnCount; ++column) {
        if (const auto cell = letterCell(column)) showLetter(*cell);
    }
}

// ---- a spin ----------------------------------------------------------------------------------------------

void SlotsPandaSpinItemsWidget::setBufferItems() {
    forBufferItems([this](SlotsItemSprite&, Cell cell) {
        const int id =
            config().getRandomElement(Engine::get().random().whole(1, 32767), delegate.isFreeSpin());
        setItemWithoutRowOrder(cell, canScrollPast(id, cell) ? id : Engine::get().random().whole(0, 4));
    });
}

void SlotsPandaSpinItemsWidget::onColumnSpinCompleted() {
    SlotsSpinItemsWidget::onColumnSpinCompleted();
    for (const auto& scatter : scattersOf(landedColumns())) scatter->showAnimation(false);
}

// Outside free spins, lets the last two reels spin longer while the word can still be completed.
void SlotsPandaSpinItemsWidget::checkNervousSpin(int column) {
    if (delegate.isFreeSpin() || column < 3) return;
    if (SlotsPandaLetters::canCompleteWord(letters(), column)) delayForNervousSpin(column + 1);
}

void SlotsPandaSpinItemsWidget::showWinningWilds() {
    forVisibleItems([this](SlotsItemSprite& symbol, Cell) {
        if (symbol.isWin && symbol.itemId == config().wildElementId) symbol.showWinEffect(false);
    });
}

// ---- the feature -----------------------------------------------------------------------------------------

void SlotsPandaSpinItemsWidget::hideItemsForFeature() {
    forVisibleItems([this](SlotsItemSprite& symbol, Cell cell) {
        if (letterCell(cell.col) != cell) symbol.run(act::fadeOut(0.5));
    });
}

void SlotsPandaSpinItemsWidget::ImpactItemsForFeature() {
    for (int column = 1; column <= tableColumnCount; ++column) {
        const auto cell = letterCell(column);
        if (!cell) continue;
        const Point away =
            getElementDefaultPosition(column, cell->row) - getElementDefaultPosition(column, MIDDLE_ROW);
        const Point bump{0, column % 2 == 1 ? 60.0F : -60.0F};
        const auto backOff = [&] { return act::moveBy(0.3, away * 0.25F); };
        item(*cell)->run(act::sequence({backOff(), act::delay(0.1), backOff(), act::delay(0.1),
                                        act::moveBy(0.05, away * -1.5F), act::moveBy(0.1, bump),
                                        act::moveBy(0.1, bump * -1.0F), act::delay(1.6), act::hide()}));
    }
}

void SlotsPandaSpinItemsWidget::resetAllItems() {
    forVisibleItems([](SlotsItemSprite& symbol, Cell) {
        symbol.stopActions();
        symbol.setRotation(0);
    });
    SlotsSpinItemsWidget::resetAllItems();
}

}  // namespace slots
