/*
 * Runs the farm's reels in two modes: in normal play the strips turn, in free spins the symbols
 * drop. In free spins startSpin only queues an end after the time-out. The result then removes
 * that end and really starts the spin, while an error replaces it with an immediate end. As
 * columns land, special symbols are animated. After the spin the game view asks for the animations
 * and sounds of the winning symbols.
 */
#include "Slots/App/View/Farm/SlotsFarmSpinItemsWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SpinFlowItem/SlotsSpinCompleteFlowItem.h"
#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowStripItem.h"
#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowStripItem.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Farm/SlotsPreSpinFlowDropItem.h"
#include "Slots/App/View/Farm/SlotsSpinFlowDropItem.h"
#include "Slots/App/View/Farm/SlotsSpinTimeOutFlowDropItem.h"

namespace slots {
namespace {

// Animation numbers of special symbols.
constexpr int LANDING_ANIMATION = 1;
constexpr int WIN_ANIMATION = 2;
// The night numbers are used for the scatter alone. The bonus symbol lands with animation 1 in
// free spins too.
constexpr int NIGHT_LANDING_ANIMATION = 3;
constexpr int NIGHT_WIN_ANIMATION = 4;

}  // namespace

bool SlotsFarmSpinItemsWidget::isFreeSpin() const {
    return delegate.isFreeSpin();
}

Ref<SlotsItemSprite> SlotsFarmSpinItemsWidget::createItemSprite(int id) {
    return create<SlotsFarmItemSprite>(id);
}

// ---- spin steps ------------------------------------------------------------------------------------------

double SlotsFarmSpinItemsWidget::stopDelay(int column) const {
    // Columns count from 1, so in free spins the first stops without delay and the fifth after 0.4
    // seconds.
    return isFreeSpin() ? 0.1 * (column - 1) : SlotsEasyBonusSpinItemsWidget::stopDelay(column);
}

// This function and the next two test the same condition, so that the phases of one spin all drop
// or all turn.
Ref<SlotsPreSpinFlowItem> SlotsFarmSpinItemsWidget::createPreSpinFlowItem() {
    if (isFreeSpin()) return create<SlotsPreSpinFlowDropItem>(tableRowCount);
    return create<SlotsPreSpinFlowItem>();
}

Ref<SlotsSpinFlowItem> SlotsFarmSpinItemsWidget::createSpinFlowItem() {
    if (isFreeSpin()) return create<SlotsSpinFlowDropItem>(tableRowCount);
    return create<SlotsSpinFlowStripItem>(std::vector{config().bonusElementId, config().scatterElementId});
}

Ref<SlotsSpinTimeOutFlowItem> SlotsFarmSpinItemsWidget::createTimeOutFlowItem() {
    if (isFreeSpin()) return create<SlotsSpinTimeOutFlowDropItem>();
    return create<SlotsSpinTimeOutFlowStripItem>();
}

// ---- course of a spin ------------------------------------------------------------------------------------

// Starts a spin. In free spins the reels stand until the result is known or the wait times out.
void SlotsFarmSpinItemsWidget::startSpin() {
    if (isSpin) return;
    // The base class is not told of the spin yet. receiveResultMessage relies on isSpin still
    // being false to know that it has to start it.
    if (isFreeSpin()) return endSpinAfter(SPIN_TIME_OUT);
    showBufferItems(true);
    SlotsEasyBonusSpinItemsWidget::startSpin();
}

void SlotsFarmSpinItemsWidget::receiveResultMessage() {
    if (isFreeSpin() && !isSpin) {
        // The queued end must go first, or it would cut off the spin that starts now. The call
        // names the base class because this class's own startSpin would only queue the time-out
        // again.
        spinWorkflow.removeSpinTimeOutFlow();
        SlotsEasyBonusSpinItemsWidget::startSpin();
    }
    SlotsEasyBonusSpinItemsWidget::receiveResultMessage();
}

// In free spins the waiting end is swapped for one with no delay, and needAlert has no effect.
void SlotsFarmSpinItemsWidget::receiveSpinError(bool needAlert) {
    if (!isFreeSpin()) return SlotsEasyBonusSpinItemsWidget::receiveSpinError(needAlert);
    spinWorkflow.removeSpinTimeOutFlow();
    endSpinAfter(0);
}

void SlotsFarmSpinItemsWidget::endSpinAfter(double seconds) {
    const auto end = create<SlotsSpinCompleteFlowItem>(true);
    end->delayTime = seconds;
    spinWorkflow.addFlow(end);
}

void SlotsFarmSpinItemsWidget::onColumnSpinCompleted() {
    // Taken before the base call, while landedColumns() does not yet include this column: with two
    // columns down, the landing one is 3.
    const int column = landedColumns() + 1;
    SlotsEasyBonusSpinItemsWidget::onColumnSpinCompleted();
    const bool isScatterShown = checkCanWinScatter(column);
    for (int row = 1; row <= tableRowCount; ++row) {
        const int id = item({column, row})->itemId;
        if (id == config().scatterElementId && isScatterShown) {
            playSymbolAnimation({column, row}, isFreeSpin() ? NIGHT_LANDING_ANIMATION : LANDING_ANIMATION);
        }
        // Unlike the scatter, the bonus symbol is animated whatever landed before. The sound plays
        // once per symbol, so two in a column play it twice.
        if (id == config().bonusElementId) {
            playSymbolAnimation({column, row}, LANDING_ANIMATION);
            playSound("SlotsAudio_bonus_drop");
        }
    }
}

void SlotsFarmSpinItemsWidget::playSymbolAnimation(Cell cell, int animation) {
    item(cell)->showScriptAnimation(animation);
}

// Whether there are as many scatters as reels so far, without the first one.
bool SlotsFarmSpinItemsWidget::checkCanWinScatter(int column) {
    // Column 2 needs one scatter and column 4 needs three. Column 1 passes with a count of zero.
    // The test is for equality, so a higher count fails as well.
    return scatterCount == column - 1;
}

void SlotsFarmSpinItemsWidget::playScatterAudio(int column) {
    if (isFreeSpin()) {
        playSound("SlotsAudio_scatter_drop_freespin");
    } else {
        SlotsEasyBonusSpinItemsWidget::playScatterAudio(column);
    }
}

// ---- win animations --------------------------------------------------------------------------------------

void SlotsFarmSpinItemsWidget::showScatterAnimation() {
    celebrateItems(config().scatterElementId,
                   isFreeSpin() ? "SlotsAudio_scatter_freespin" : "SlotsAudio_scatter");
}

void SlotsFarmSpinItemsWidget::showAnimationForever(int itemId) {
    const bool hasNightLook = itemId == config().scatterElementId;
    showAnimation(itemId, isFreeSpin() && hasNightLook ? NIGHT_WIN_ANIMATION : WIN_ANIMATION);
}

void SlotsFarmSpinItemsWidget::showAllWinAnimation() {
    forVisibleItems([](SlotsItemSprite& symbol, Cell) {
        if (symbol.isWin) symbol.showWinEffect(false);
    });
}

// A winning wild counts in any column, because it is noted before the column is tested. Winning
// animals are heard from the first column only, one sound per symbol: animals 2 and 3 there play
// two sounds and keep the wild silent. The wild's sound plays only if no animal was heard.
void SlotsFarmSpinItemsWidget::showAllWinMusicEffects() {
    bool isAnimalHeard = false;
    bool hasWild = false;
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        if (!symbol.isWin) return;
        hasWild = hasWild || symbol.itemId == config().wildElementId;
        if (cell.col != 1 || symbol.itemId > LAST_ANIMAL) return;
        playSound("SlotsAudio_animation" + std::to_string(symbol.itemId) + "_freespin");
        isAnimalHeard = true;
    });
    if (hasWild && !isAnimalHeard) playSound("SlotsAudio_wild");
}

}  // namespace slots
