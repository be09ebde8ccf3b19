#include "Slots/App/View/Kitten/SlotsKittenSpinItemsWidget.h"

#include <algorithm>

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Kitten/SlotsKittenConfig.h"
#include "Slots/App/View/Kitten/SlotsKittenStateManager.h"

namespace slots {

SlotsKittenItemSprite& SlotsKittenSpinItemsWidget::top(int column) const {
    return static_cast<SlotsKittenItemSprite&>(*item({column, 1}));
}

std::vector<int> SlotsKittenSpinItemsWidget::topSymbols() const {
    std::vector<int> symbols;
    for (int column = 1; column <= tableColumnCount; ++column) symbols.push_back(top(column).itemId);
    return symbols;
}

void SlotsKittenSpinItemsWidget::startSpin() {
    showElementAnimation_ = true;
    SlotsSpinItemsWidget::startSpin();
}

// ---- landing ---------------------------------------------------------------------------------------------

void SlotsKittenSpinItemsWidget::onColumnSpinCompleted() {
    SlotsSpinItemsWidget::onColumnSpinCompleted();
    const int column = landedColumns();
    if (showElementAnimation_ && !config().room.friends.waveTogether) updateFriendRow(column);
    if (paysBonus(column)) top(column).elementAnimation();
}

bool SlotsKittenSpinItemsWidget::paysBonus(int column) const {
    return delegate.isFreeSpin() && kittenState().bonusPay > 0 &&
           state().getSpinResult(column, 1) == SlotsKittenItemId::wesley;
}

void SlotsKittenSpinItemsWidget::updateFriendRow(int column) {
    // Three friend symbols in a row win, and stay animated. The first other symbol is then in this column or
    // in a later one.
    constexpr int MIN_END_COLUMN = 4;
    if (isKittenTall(top(column).itemId)) {
        if (!paysBonus(column)) top(column).elementAnimation();
        return;
    }
    showElementAnimation_ = false;
    if (column >= MIN_END_COLUMN) return;
    for (int before = 1; before <= column; ++before) {
        if (!paysBonus(before)) top(before).stopEffects();
    }
}

void SlotsKittenSpinItemsWidget::onColumnsAllCompleted() {
    const bool hasAward = kittenState().checkAwardType() != SlotsKittenAwardType::noAward;
    if (hasAward && config().room.friends.waveTogether) {
        for (int column = 1; column <= tableColumnCount && isKittenTall(top(column).itemId); ++column)
            top(column).elementAnimation();
    }
    SlotsSpinItemsWidget::onColumnsAllCompleted();
}

// ---- suspense --------------------------------------------------------------------------------------------

void SlotsKittenSpinItemsWidget::checkScatterCount(int column) {
    if (!userStopped) checkNervousSpin(column);
}

void SlotsKittenSpinItemsWidget::checkNervousSpin(int column) {
    constexpr int SECOND_LAST_COLUMN = 4;
    if (column != SECOND_LAST_COLUMN) return;
    const std::vector<int> symbols = topSymbols();
    if (std::all_of(symbols.begin(), symbols.begin() + SECOND_LAST_COLUMN, isKittenTall))
        delayForNervousSpin(SECOND_LAST_COLUMN + 1);
}

// ---- hidden symbols --------------------------------------------------------------------------------------

// Fills the hidden rows. A tall symbol needs the cells below it, so it is allowed only in the first hidden
// row.
void SlotsKittenSpinItemsWidget::setBufferItems() {
    forBufferItems([this](SlotsItemSprite&, Cell cell) {
        int id = Engine::get().random().whole(SlotsKittenItemId::wawa, SlotsKittenItemId::normal6);
        const bool isFirstRow = cell.row == tableRowCount + 1;
        const bool isMisplacedBonus = id == SlotsKittenItemId::bonus && cell.col != tableColumnCount;
        if (isFirstRow ? isMisplacedBonus : isKittenTall(id)) id = SlotsKittenItemId::scatter;
        setItemWithoutRowOrder(cell, id);
    });
}

}  // namespace slots
