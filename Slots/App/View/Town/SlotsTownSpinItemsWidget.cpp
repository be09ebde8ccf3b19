/*
 * Creates the town's symbols, follows the chain of scatters from reel to reel, and dims the rows
 * that are out of play. One check of the reels before a given one decides both whether its
 * scatters animate on landing and whether the next reel is delayed.
 */
#include "Slots/App/View/Town/SlotsTownSpinItemsWidget.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Town/SlotsTownItemSprite.h"

namespace slots {
namespace {

constexpr Color MASK_COLOR{0, 0, 0, 153};
constexpr int MASK_Z = 110;            // above the symbols and their shadow
constexpr int LANDING_ANIMATION = 12;  // animation number of the scatter

}  // namespace

Ref<SlotsItemSprite> SlotsTownSpinItemsWidget::createItemSprite(int id) {
    return create<SlotsTownItemSprite>(id);
}

// ---- scatters --------------------------------------------------------------------------------------------

bool SlotsTownSpinItemsWidget::checkCanWinScatter(int column) {
    // Leaves out `column` itself, so reel 1 passes at once, while reel 3 needs a scatter on reels
    // 1 and 2.
    for (int before = 1; before < column; ++before) {
        if (scattersOf(before).empty()) return false;
    }
    return true;
}

void SlotsTownSpinItemsWidget::checkNervousSpin(int column) {
    const bool isChain = checkCanWinScatter(column) && !scattersOf(column).empty();
    // With five reels, only reels 2 to 4 can delay the next one: a single scatter on reel 1 is not
    // enough, and reel 5 has no successor.
    if (column > 1 && column < tableColumnCount && isChain) delayForNervousSpin(column + 1);
}

void SlotsTownSpinItemsWidget::onColumnSpinCompleted() {
    SlotsSpinItemsWidget::onColumnSpinCompleted();
    if (!checkCanWinScatter(landedColumns())) return;
    for (const auto& scatter : scattersOf(landedColumns())) scatter->showScriptAnimation(LANDING_ANIMATION);
}

// ---- ways ------------------------------------------------------------------------------------------------

void SlotsTownSpinItemsWidget::showAllWinAnimation() {
    forVisibleItems([](SlotsItemSprite& symbol, Cell) {
        if (symbol.isWin) symbol.showWinEffect(true);
    });
}

void SlotsTownSpinItemsWidget::drawMask(int reels) {
    for (const auto& shade : mask_) shade->remove();
    mask_.clear();
    // The old mask is gone by now, so passing 0 or the full number of reels simply clears it.
    if (reels < 1 || reels >= tableColumnCount) return;
    const Size dark{config().columnPitch() * static_cast<float>(tableColumnCount - reels),
                    config().elementHeight};
    for (const int row : {1, tableRowCount}) {
        const Point corner =
            getElementDefaultPosition(reels + 1, row) - Point{config().columnPitch(), dark.height} * 0.5F;
        // One panel per outer row covers all unplayed reels: with 3 of 5 played, it is two columns
        // wide.
        mask_.push_back(itemPanel->add(create<Panel>(dark, MASK_COLOR), MASK_Z));
        mask_.back()->setPosition(corner);
    }
}

}  // namespace slots
