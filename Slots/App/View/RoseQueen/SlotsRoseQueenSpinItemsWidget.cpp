#include "Slots/App/View/RoseQueen/SlotsRoseQueenSpinItemsWidget.h"

#include <algorithm>
#include <array>

#include "Slots/App/AppContext.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenItemSprite.h"
#include "Slots/App/View/RoseQueen/SlotsRoseQueenStateManager.h"

namespace slots {
namespace {

constexpr int BADGE_Z = 100;
constexpr Point BADGE_OFFSET{0, -36};  // relative to the cell's centre
constexpr int FALLBACK_SYMBOL = 1;     // replaces wilds that would appear cut off

struct ColumnLayout {
    std::array<bool, 3> wilds;  // by row
    std::array<E_WILDLAYOUT_TYPE, 3> cells;
};
constexpr std::array COLUMN_LAYOUTS{
    ColumnLayout{{true, false, false}, {WILDLAYOUT_A, WILDLAYOUT_NONE, WILDLAYOUT_NONE}},
    ColumnLayout{{true, true, false}, {WILDLAYOUT_MAX, WILDLAYOUT_B, WILDLAYOUT_NONE}},
    ColumnLayout{{true, true, true}, {WILDLAYOUT_MAX, WILDLAYOUT_C, WILDLAYOUT_MAX}},
    ColumnLayout{{false, true, true}, {WILDLAYOUT_NONE, WILDLAYOUT_D, WILDLAYOUT_MAX}},
    ColumnLayout{{false, false, true}, {WILDLAYOUT_NONE, WILDLAYOUT_NONE, WILDLAYOUT_E}},
};

}  // namespace

void SlotsRoseQueenSpinItemsWidget::loadUI() {
    SlotsSpinItemsWidget::loadUI();
    for (const auto& symbol : itemList) symbol->setLocalZOrder(state().getItemZOrder(symbol->itemId));
    reloadWild();
    initFreespinWildEff();
}

Ref<SlotsItemSprite> SlotsRoseQueenSpinItemsWidget::createItemSprite(int id) {
    return create<SlotsRoseQueenItemSprite>(id);
}

SlotsRoseQueenItemSprite& SlotsRoseQueenSpinItemsWidget::queenItem(Cell cell) const {
    return static_cast<SlotsRoseQueenItemSprite&>(*item(cell));
}

// ---- wilds that cover a column ---------------------------------------------------------------------------

void SlotsRoseQueenSpinItemsWidget::reloadWild() {
    for (int column = 1; column <= tableColumnCount; ++column) layOutColumn(column);
}

void SlotsRoseQueenSpinItemsWidget::layOutColumn(int column) {
    std::array<bool, 3> wilds{};
    for (int row = 1; row <= 3; ++row)
        nth(wilds, row) = item({column, row})->itemId == config().wildElementId;
    const auto found = std::ranges::find(COLUMN_LAYOUTS, wilds, &ColumnLayout::wilds);
    for (int row = 1; row <= 3; ++row) {
        const bool isKnown = found != COLUMN_LAYOUTS.end();
        const auto layout = isKnown ? nth(found->cells, row) : WILDLAYOUT_NONE;
        queenItem({column, row}).setWildLayoutType(layout, column);
    }
}

void SlotsRoseQueenSpinItemsWidget::setBufferItems() {
    const int firstHiddenRow = tableRowCount + 1;
    forBufferItems([&](SlotsItemSprite&, Cell cell) {
        int id = config().getRandomElement(Engine::get().random().whole(1, 32767));
        const bool isWild = id == config().wildElementId;
        // Allows wilds only in the first hidden row. Elsewhere a wild, which is three cells tall, would
        // appear cut off.
        if (isWild && cell.row != firstHiddenRow) id = FALLBACK_SYMBOL;
        setItemWithoutRowOrder(cell, id);
        queenItem(cell).setWildLayoutType(isWild && id != FALLBACK_SYMBOL ? WILDLAYOUT_E : WILDLAYOUT_NONE,
                                          cell.col);
    });
}

// ---- result ----------------------------------------------------------------------------------------------

void SlotsRoseQueenSpinItemsWidget::setResultItems() {
    SlotsSpinItemsWidget::setResultItems();
    reloadWild();
}

void SlotsRoseQueenSpinItemsWidget::onColumnSpinCompleted() {
    SlotsSpinItemsWidget::onColumnSpinCompleted();
    for (const auto& scatter : scattersOf(landedColumns())) scatter->showAnimation(false);
}

// ---- doubled lines ---------------------------------------------------------------------------------------

void SlotsRoseQueenSpinItemsWidget::initFreespinWildEff() {
    freespinWildEffImgView = Grid<Ref<Sprite>>(tableColumnCount, tableRowCount);
    forVisibleItems([this](SlotsItemSprite&, Cell cell) {
        const auto badge = itemPanel->add(create<Sprite>("Slots_feature_bonus_x2.png"), BADGE_Z);
        badge->setPosition(getElementDefaultPosition(cell.col, cell.row) + BADGE_OFFSET);
        badge->setVisible(false);
        *freespinWildEffImgView.find(cell) = badge;
    });
}

// Whether the line's run has a symbol other than wilds.
bool SlotsRoseQueenSpinItemsWidget::isTheCollectItem(int line) const {
    return std::ranges::any_of(cellsOnLines({line}),
                               [this](Cell cell) { return item(cell)->itemId != config().wildElementId; });
}

void SlotsRoseQueenSpinItemsWidget::showWildItemFreespinEffect() {
    std::vector<int> lines = state().lineResults.winningLines();
    std::erase_if(lines, [this](int line) { return !isTheCollectItem(line); });
    for (const Cell cell : cellsOnLines(lines)) {
        if (item(cell)->itemId != config().wildElementId) continue;
        Sprite& badge = **freespinWildEffImgView.find(cell);
        badge.stopActions();
        badge.setVisible(true);
        badge.setScale(0);
        badge.run(act::sequence({act::scaleTo(0.4, 1.7F), act::scaleTo(0.15, 1.2F)}));
    }
}

void SlotsRoseQueenSpinItemsWidget::stopWildItemFreespinEffect() {
    for (const auto& badge : freespinWildEffImgView) {
        badge->stopActions();
        badge->setVisible(false);
    }
}

}  // namespace slots
