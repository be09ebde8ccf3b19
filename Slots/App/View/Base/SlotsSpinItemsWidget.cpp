/*
 * Lays out the reels and carries a spin from wind-up to landing. startSpin() queues one wind-up
 * step per column; then the columns scroll on time-out steps until a result replaces these with
 * landing steps or the waiting time runs out. Each landed column reports to
 * onColumnSpinCompleted(), and the last one queues the step that ends the spin. isPrespinning_ and
 * hasResult_ let a result arrive during the wind-up: it is only noted then, and prespinCompleted()
 * picks it up.
 */
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

#include <algorithm>

#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SpinFlowItem/SlotsPreSpinFlowItem.h"
#include "Slots/App/Controller/SpinFlowItem/SlotsSpinCompleteFlowItem.h"
#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowStripItem.h"
#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowStripItem.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsWinShadow.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"

// The part of SlotsSpinItemsWidget that has the layout and runs a spin. Symbols and their wins are in
// SlotsSpinItemsWidgetSymbols.cpp.

namespace slots {
namespace {

constexpr double ERROR_TIMEOUT_SECONDS = 2;
constexpr int SHADOW_Z = 100;  // above all symbols except those raised by a win

// Returns the number of hidden rows. Symbols that leave a scrolling column below the window re-enter it
// above. Two hidden rows keep this out of sight, and tall symbols need one more for each further cell.
int hiddenRows(const SlotsMachineConfig& config) {
    // Starting at 1 gives 2 hidden rows where no shape is listed; a tallest symbol of 3 cells
    // gives 4.
    int tallest = 1;
    for (const SymbolShape& shape : config.symbolShapes) tallest = std::max(tallest, shape.cells);
    return tallest + 1;
}

}  // namespace

// The layout waits for init(), because loadUI() and createItemSprite() are virtual and a
// constructor would not reach the overrides of derived grids.
SlotsSpinItemsWidget::SlotsSpinItemsWidget(SlotsBaseGameView& gameView)
    : delegate(gameView), spinWorkflow(*this), config_(state().getMachineConfig()) {
    tableColumnCount = config_->tableColumnCount;
    tableRowCount = config_->tableRowCount;
}

SlotsSpinItemsWidget::~SlotsSpinItemsWidget() = default;

void SlotsSpinItemsWidget::init() {
    printAppStateFunctionCallLog("SlotsSpinItemsWidget->ctor()");
    loadUI();
    // update() passes its time to spinWorkflow; without it the queued steps would not advance.
    scheduleUpdate();
}

void SlotsSpinItemsWidget::onEnter() {
    printAppStateFunctionCallLog("SlotsSpinItemsWidget->onEnter()");
    Node::onEnter();
}

// ---- layout ----------------------------------------------------------------------------------------------

void SlotsSpinItemsWidget::loadUI() {
    setSize(screenSize());
    setAnchor(0.5F, 0.5F);
    setPosition(screenSize().center());
    setCascadeOpacity(true);

    // The height covers the visible rows only, so clipping hides the extra rows that itemList
    // holds.
    const Size window{config_->columnPitch() * static_cast<float>(tableColumnCount),
                      config_->rowPitch() * static_cast<float>(tableRowCount)};
    itemPanel = add(create<Panel>(window));
    itemPanel->setPosition(screenSize().center() + config_->spinItemPosition);
    itemPanel->setClipping(true);
    itemPanel->setCascadeOpacity(true);

    itemList = Grid<Ref<SlotsItemSprite>>(tableColumnCount, tableRowCount + hiddenRows(*config_));
    for (int row = 1; row <= itemList.rows(); ++row) {
        for (int column = 1; column <= tableColumnCount; ++column) {
            // Hidden cells get a sprite here too, because the buffer methods at the end only
            // change the ids of sprites that exist.
            const int id = state().getSpinResult(column, row);
            const auto symbol = itemPanel->add(createItemSprite(id));
            symbol->setPosition(getElementDefaultPosition(column, row));
            symbol->setLocalZOrder(itemZ(id, row));
            *itemList.find({column, row}) = symbol;
        }
    }
    initWinShadow();
    if (isStripMode()) {
        setBufferItemsWithStrip();
    } else {
        setBufferItems();
    }
}

void SlotsSpinItemsWidget::initWinShadow() {
    // The shadow is a child of the same panel as the symbols, so that its z-order can be weighed
    // against theirs.
    winShadow_ = itemPanel->add(create<SlotsWinShadow>(itemPanel->size()), SHADOW_Z);
    winShadow_->setVisible(false);
}

Ref<SlotsItemSprite> SlotsSpinItemsWidget::item(Cell cell) const {
    const Ref<SlotsItemSprite>* found = itemList.find(cell);
    return found ? *found : nullptr;
}

Point SlotsSpinItemsWidget::getElementDefaultPosition(int column, int row) const {
    // The right edge of a symbol lies at column * pitch. With a pitch of 110 and a width of 100,
    // column 2 has its middle at 170.
    const float x = config_->columnPitch() * static_cast<float>(column) - config_->elementWidth / 2;
    // With 3 visible rows and tableSortDesc off, row 1 is the top one at 2.5 pitches, and hidden
    // row 4 lies below the window at -0.5. With it on, row 1 is the bottom one at 0.5 and row 4
    // lies above at 3.5.
    const int rowFromBottom = config_->tableSortDesc ? row : tableRowCount + 1 - row;
    return {x, config_->rowPitch() * (static_cast<float>(rowFromBottom) - 0.5F)};
}

int SlotsSpinItemsWidget::itemZ(int id, int row) const {
    const int order = state().getItemZOrder(id);
    // An order of 3 becomes 5 in row 2 and 6 in row 3, while orders up to 1 are the same in every
    // row.
    return order > 1 ? order + row : order;
}

bool SlotsSpinItemsWidget::isStripMode() const {
    return state().hasStrips();
}

void SlotsSpinItemsWidget::setItem(Cell cell, int id) {
    // The cell must be in the grid, since the symbol is used without a null check. The z-order has
    // to follow the id, because it is derived from it.
    const auto symbol = item(cell);
    symbol->changeItem(id);
    symbol->setLocalZOrder(itemZ(id, cell.row));
}

void SlotsSpinItemsWidget::setItemWithoutRowOrder(Cell cell, int id) {
    item(cell)->changeItem(id);
    item(cell)->setLocalZOrder(state().getItemZOrder(id));
}

void SlotsSpinItemsWidget::setBufferItems() {
    forBufferItems([this](SlotsItemSprite&, Cell cell) {
        const int id = config_->getRandomElement(Engine::get().random().whole(1, 32767));
        // A symbol that may not appear here is not drawn again; the cell gets id 0 instead.
        setBufferItem(cell, canScrollPast(id, cell) ? id : 0);
    });
}

bool SlotsSpinItemsWidget::canScrollPast(int id, Cell cell) const {
    const bool isOuterReel = cell.col == 1 || cell.col == 5;
    // Only the scatter is ever held back, and only in columns 1 and 5; in columns 2 to 4 it may
    // scroll past like the others.
    return id != config_->scatterElementId || !isOuterReel;
}

void SlotsSpinItemsWidget::setBufferItemsWithStrip() {
    forBufferItems([this](SlotsItemSprite&, Cell cell) {
        // Hidden rows continue the numbering of the visible ones: below 3 visible rows, the first
        // hidden cell asks the strip for row 4.
        setItem(cell, state().getSpinResultFromStrip(cell.col, cell.row));
    });
}

// ---- steps of the reels ----------------------------------------------------------------------------------

Ref<SlotsPreSpinFlowItem> SlotsSpinItemsWidget::createPreSpinFlowItem() {
    return create<SlotsPreSpinFlowItem>();
}

Ref<SlotsSpinFlowItem> SlotsSpinItemsWidget::createSpinFlowItem() {
    if (isStripMode()) return create<SlotsSpinFlowStripItem>();
    return create<SlotsSpinFlowItem>();
}

Ref<SlotsSpinTimeOutFlowItem> SlotsSpinItemsWidget::createTimeOutFlowItem() {
    if (isStripMode()) return create<SlotsSpinTimeOutFlowStripItem>();
    return create<SlotsSpinTimeOutFlowItem>();
}

void SlotsSpinItemsWidget::addItemToColumnFlow(const Ref<SlotsColumnFlowItem>& flow, int column, int sort) {
    ReelColumn reel;
    // Hidden symbols go along in row order, as they have to scroll together with the visible ones.
    for (int row = 1; row <= itemList.rows(); ++row) reel.items.push_back(item({column, row}));
    reel.restPosition = getElementDefaultPosition(column, 1);
    reel.pitch = config_->rowPitch();
    reel.number = column;
    reel.isSortDesc = config_->tableSortDesc;
    flow->setColumnItems(std::move(reel));
    flow->flowSort = sort + column;
    spinWorkflow.addFlow(flow);
}

// ---- wind-up and waiting ---------------------------------------------------------------------------------

void SlotsSpinItemsWidget::startSpin() {
    // A call during a running spin is dropped, since it would queue a second wind-up step for each
    // column.
    if (isSpin) return;
    resetItemState();
    resetAllItems();
    stopAllAnimations();
    // Landing columns add to these counters and lists, so leftovers of the previous spin would
    // bring suspense and scatter sounds too early.
    scatterCount = 0;
    checkScatterList_.clear();

    isSpin = true;
    isPrespinning_ = true;
    hasResult_ = false;
    wasRefused_ = false;
    needAlert_ = false;
    userStopped = false;
    landedCount_ = 0;
    // Has to come before the steps are queued, because it sets how many columns get one. An
    // override may let fewer columns spin.
    calculateSpinningCount();
    addPreSpinFlow();
}

void SlotsSpinItemsWidget::addPreSpinFlow() {
    for (int column = 1; column <= spinningCount; ++column) {
        addItemToColumnFlow(createPreSpinFlowItem(), column, SlotsSpinWorkflowSort::PreSpin);
    }
}

void SlotsSpinItemsWidget::addTimeoutItems(int columnCount) {
    // A request that failed during the wind-up left wasRefused_ set, so the reels scroll for just
    // 2 seconds instead of the full waiting time.
    const double wait = wasRefused_ ? ERROR_TIMEOUT_SECONDS : SPIN_TIME_OUT;
    for (int column = 1; column <= columnCount; ++column) {
        const auto flow = createTimeOutFlowItem();
        flow->delayTime = wait;
        if (flow->m_spinSpeed > 0) flow->m_spinSpeed = spinSpeed();  // at 0, the column stands still
        addItemToColumnFlow(flow, column, SlotsSpinWorkflowSort::SpinColumnBase);
    }
    // This step ends the spin without a result, after the same wait as the columns. The regular
    // end in onColumnSpinCompleted() is created with false.
    const auto end = create<SlotsSpinCompleteFlowItem>(true);
    end->delayTime = wait;
    end->needAlert = needAlert_;
    spinWorkflow.addFlow(end);
}

void SlotsSpinItemsWidget::prespinCompleted() {
    isPrespinning_ = false;
    if (hasResult_) receiveResult();
}

void SlotsSpinItemsWidget::receiveSpinError(bool needAlert) {
    // During the wind-up the failure is only noted, for addTimeoutItems() to use. Afterwards the
    // steps are already queued and have to be shortened there.
    if (isPrespinning_) {
        wasRefused_ = true;
        needAlert_ = needAlert;
    } else {
        spinWorkflow.setSpinTimeOutFlowShorter(needAlert);
    }
}

// ---- result and landing ----------------------------------------------------------------------------------

void SlotsSpinItemsWidget::receiveResultMessage() {
    // Drops a result that comes after the spin has timed out or was ended by force, and any second
    // result.
    if (!isSpin || hasResult_) return;
    hasResult_ = true;
    if (!isPrespinning_) receiveResult();
}

void SlotsSpinItemsWidget::receiveResult() {
    // The waiting steps must go first, or they would run on towards the time-out beside the
    // landing steps.
    spinWorkflow.removeSpinTimeOutFlow();
    setResultItems();
    // Random symbols would break the sequence of a strip, so strip mode skips them.
    if (!isStripMode()) setBufferItems();
    checkItemIsWin();
    addSpinColumnFlow();
    delegate.setSpinButtonCanStop();
}

void SlotsSpinItemsWidget::setResultItems() {
    forVisibleItems([this](SlotsItemSprite& symbol, Cell cell) {
        symbol.stopEffects();
        setItem(cell, state().getSpinResult(cell.col, cell.row));
    });
}

void SlotsSpinItemsWidget::addSpinColumnFlow() {
    for (int column = 1; column <= spinningCount; ++column) {
        const auto flow = createSpinFlowItem();
        // By default column 1 stops after 0.6 seconds, column 2 after 1.1 and column 5 after 2.6,
        // so the reels land from left to right.
        flow->delayTime = stopDelay(column);
        flow->m_spinSpeed = spinSpeed();
        addItemToColumnFlow(flow, column, SlotsSpinWorkflowSort::SpinColumnBase);
    }
}

void SlotsSpinItemsWidget::onColumnSpinCompleted() {
    --spinningCount;
    ++landedCount_;
    if (spinningCount == 0) spinWorkflow.addFlow(create<SlotsSpinCompleteFlowItem>(false));
    // The count of landed columns doubles as the number of the column that has just landed, which
    // relies on columns landing in order from 1.
    checkScatterCount(landedCount_);
}

void SlotsSpinItemsWidget::onColumnsAllCompleted() {
    // Must be cleared before the screen is told, because startSpin() refuses to run while it is
    // set.
    isSpin = false;
    delegate.spinCompleted();
}

void SlotsSpinItemsWidget::onSpinTimeOut(bool needAlert) {
    // Strip reels with display offsets keep the symbols they have scrolled to; other reels go back
    // to what the state manager holds.
    const bool keepsScrolledItems = isStripMode() && state().hasDisplayOffsets();
    if (!keepsScrolledItems) {
        setResultItems();
        if (isStripMode()) setBufferItemsWithStrip();
    }
    isSpin = false;
    delegate.spinCompleted(true);
    if (needAlert) {
        delegate.popups->showTimeOutTip();
    } else {
        printSpinErrorLog("[time out]");
    }
}

// ---- scatters and suspense -------------------------------------------------------------------------------

void SlotsSpinItemsWidget::checkScatterCount(int column) {
    // Creates the list on first use, so scattersOf() finds an empty one for a column that has not
    // landed yet.
    auto& scatters = checkScatterList_[column];
    for (int row = 1; row <= tableRowCount; ++row) {
        const auto symbol = item({column, row});
        if (symbol && symbol->itemId == config_->scatterElementId) scatters.push_back(symbol);
    }
    scatterCount += static_cast<int>(scatters.size());
    // After the player's stop, no suspense may lengthen the spin again.
    if (!userStopped) checkNervousSpin(column);
    if (!scatters.empty()) playScatterAudio(column);
}

void SlotsSpinItemsWidget::checkNervousSpin(int column) {
    // Checked once, when column 2 lands: a scatter in both of the first columns makes columns 3
    // and up spin longer.
    if (column == 2 && !scattersOf(1).empty() && !scattersOf(2).empty()) delayForNervousSpin(3);
}

void SlotsSpinItemsWidget::delayForNervousSpin(int firstColumn) {
    // Only the first of these columns is marked as nervous. The later ones get the same extra
    // delay, which keeps the intervals between their stops.
    if (const auto flow = spinWorkflow.getSpinFlow(firstColumn)) flow->isNervousSpin = true;
    for (int column = firstColumn; column <= tableColumnCount; ++column) {
        const auto flow = spinWorkflow.getSpinFlow(column);
        if (!flow) continue;
        flow->delayTime += NERVOUS_SPIN_DELAY_TIME;
        flow->isDelayedForNervousSpin = true;
    }
}

void SlotsSpinItemsWidget::playScatterAudio(int column) {
    if (!checkCanWinScatter(column) || scatterCount < 1) return;
    constexpr const char* sounds[] = {"SlotsAudio_scatter1st", "SlotsAudio_scatter2nd",
                                      "SlotsAudio_scatter3rd"};
    // The first scatter picks index 0, and the third and all later ones index 2. The check above
    // keeps a count of 0 from giving index -1.
    playCommonSound(sounds[std::min(scatterCount, 3) - 1]);
}

bool SlotsSpinItemsWidget::checkCanWinScatter(int column) {
    // On the last column a scatter sounds only if it brings the total to 3 or more, as a second
    // one can no longer lead to a third.
    return column != tableColumnCount || scatterCount > 2;
}

// ---- the player's stop -----------------------------------------------------------------------------------

void SlotsSpinItemsWidget::stopSpin() {
    if (spinningCount <= 0) return;
    userStopped = true;
    // Takes the added delay back before the workflow handles the stop.
    stopNervousSpin();
    spinWorkflow.userStopSpin();
}

void SlotsSpinItemsWidget::stopNervousSpin() {
    stopScatterColumnEffect();
    stopSound("SlotsAudio_Nervous");
    for (int column = landedCount_ + 1; column <= tableColumnCount; ++column) {
        const auto flow = spinWorkflow.getSpinFlow(column);
        if (!flow) continue;
        flow->isNervousSpin = false;
        // Clearing the flag while reading it keeps a second call from subtracting the delay twice.
        if (std::exchange(flow->isDelayedForNervousSpin, false)) flow->delayTime -= NERVOUS_SPIN_DELAY_TIME;
    }
}

void SlotsSpinItemsWidget::stopSpinForced() {
    // The steps go first, so that none of them moves a symbol or reports a landing during the
    // clean-up.
    spinWorkflow.removeAllFlows();
    isSpin = false;  // ignores a late response
    stopNervousSpin();
    stopActions();
    itemPanel->stopActions();
    itemPanel->setOpacity(255);
    resetAllItems();
    stopAllAnimations();  // in case symbols are still falling
    // Goes over the hidden rows as well, which the base resetAllItems() leaves out.
    for (int row = 1; row <= itemList.rows(); ++row) {
        for (int column = 1; column <= tableColumnCount; ++column) {
            item({column, row})->setPosition(getElementDefaultPosition(column, row));
            item({column, row})->showNormal();
        }
    }
}

}  // namespace slots
