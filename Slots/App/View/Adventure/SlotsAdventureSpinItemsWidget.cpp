#include "Slots/App/View/Adventure/SlotsAdventureSpinItemsWidget.h"

#include <algorithm>
#include <utility>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Adventure/SlotsAdventureGameView.h"
#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"
#include "Slots/App/View/Adventure/SlotsRoomCollectBonus.h"
#include "Slots/App/View/Adventure/SlotsSpinFlowAdventureItem.h"
#include "Slots/App/View/Adventure/SlotsSpinTimeOutFlowAdventureItem.h"

namespace slots {
namespace {

using enum SlotsAdventureStateManager::FeatureMode;

constexpr int WILDS_Z = 5;
constexpr float EGG_SPEED = 2500;            // points per second
constexpr float EXTRA_HEIGHT_PER_ROW = 200;  // of burnt symbols, which wait above the reels
constexpr int SCATTERS_FOR_SUSPENSE = 2;
constexpr const char* FREEZE_SOUND = "SlotsAudio_wild_ice";  // not available on every machine

}  // namespace

SlotsAdventureSpinItemsWidget::SlotsAdventureSpinItemsWidget(SlotsAdventureGameView& gameView)
    : SlotsSpinItemsWidget(gameView), wilds_(tableColumnCount, tableRowCount) {}

SlotsAdventureGameView& SlotsAdventureSpinItemsWidget::gameView() const {
    return viewAs<SlotsAdventureGameView>(delegate);
}

void SlotsAdventureSpinItemsWidget::loadUI() {
    SlotsSpinItemsWidget::loadUI();
    featureLayout = add(create<Node>(), WILDS_Z);
    featureLayout->setPosition(itemPanel->position());
    featureLayout->setCascadeOpacity(true);
}

void SlotsAdventureSpinItemsWidget::moveWildsToFront() {
    const Point place = featureLayout->position();
    featureLayout->remove();
    featureLayout = delegate.addLayerOverTable(SlotsWidgetZIndex::TableFg + 1)->add(create<Node>());
    featureLayout->setPosition(place);
    featureLayout->setCascadeOpacity(true);
}

Ref<SlotsAdventureItemSprite> SlotsAdventureSpinItemsWidget::createSymbol(int id) {
    return create<SlotsAdventureItemSprite>(id, featureMode());
}

void SlotsAdventureSpinItemsWidget::forEachSymbol(const SymbolVisit& visit) {
    for (const auto& symbol : itemList) visit(static_cast<SlotsAdventureItemSprite&>(*symbol));
}

// ---- free spins ------------------------------------------------------------------------------------------

std::optional<int> SlotsAdventureSpinItemsWidget::featureMode() {
    return adventureState().featureMode;
}

const std::vector<int>& SlotsAdventureSpinItemsWidget::featureStrips() {
    return adventureState().featureStrips;
}

bool SlotsAdventureSpinItemsWidget::isFeature(int mode) const {
    return featureMode() == mode && delegate.isFreeSpin();
}

void SlotsAdventureSpinItemsWidget::freeSpinCompleted() {
    fireState_ = FireState::None;
    areSymbolsHidden_ = false;
    clearWilds();
    for (const auto& symbol : itemList) symbol->setVisible(true);
}

void SlotsAdventureSpinItemsWidget::clearWilds() {
    featureLayout->removeChildren();
    std::ranges::fill(wilds_, nullptr);
    shownFrozenColumns_ = 0;
}

Ref<SlotsAdventureItemSprite> SlotsAdventureSpinItemsWidget::addWild(Cell cell) {
    const auto wild = featureLayout->add(createSymbol(config().wildElementId));
    wild->setPosition(getElementDefaultPosition(cell.col, cell.row));
    *wilds_.find(cell) = wild;
    item(cell)->showNormal();
    item(cell)->setVisible(false);
    return wild;
}

// ---- spins -----------------------------------------------------------------------------------------------

Ref<SlotsSpinFlowItem> SlotsAdventureSpinItemsWidget::createSpinFlowItem() {
    if (delegate.isFreeSpin()) return create<SlotsSpinFlowAdventureItem>(featureMode());
    return SlotsSpinItemsWidget::createSpinFlowItem();
}

Ref<SlotsSpinTimeOutFlowItem> SlotsAdventureSpinItemsWidget::createTimeOutFlowItem() {
    if (delegate.isFreeSpin()) return create<SlotsSpinTimeOutFlowAdventureItem>(featureMode());
    return SlotsSpinItemsWidget::createTimeOutFlowItem();
}

void SlotsAdventureSpinItemsWidget::startSpin() {
    if (isSpin) return;
    if (isFeature(RedDragon)) clearWilds();
    SlotsSpinItemsWidget::startSpin();
}

int SlotsAdventureSpinItemsWidget::frozenColumns() const {
    return isFeature(BlueDragon) ? static_cast<int>(featureStrips().size()) : 0;
}

void SlotsAdventureSpinItemsWidget::calculateSpinningCount() {
    spinningCount = tableColumnCount - frozenColumns();
}

void SlotsAdventureSpinItemsWidget::resetAllItems() {
    SlotsSpinItemsWidget::resetAllItems();
    showSpinningItems();
    if (!std::exchange(areSymbolsHidden_, false)) return;
    itemPanel->setOpacity(0);
    itemPanel->run(act::fadeIn(0.25));
}

// Shows all symbols except those below a dragon's wild.
void SlotsAdventureSpinItemsWidget::showSpinningItems() {
    showBufferItems(true);
    forVisibleItems(
        [this](SlotsItemSprite& symbol, Cell cell) { symbol.setVisible(*wilds_.find(cell) == nullptr); });
}

void SlotsAdventureSpinItemsWidget::receiveResultMessage() {
    if (isSpin && isFeature(RedDragon) && fireState_ == FireState::None) fireState_ = FireState::Pending;
    SlotsSpinItemsWidget::receiveResultMessage();
}

void SlotsAdventureSpinItemsWidget::receiveResult() {
    if (isFeature(RedDragon)) {
        // Keeps the reels spinning until the dragon's fire has burnt the symbols. Replaces the timeout for
        // the result by one for the fire.
        spinWorkflow.removeSpinTimeOutFlow();
        addTimeoutItems(spinningCount);
        return;
    }
    SlotsSpinItemsWidget::receiveResult();
}

void SlotsAdventureSpinItemsWidget::onSpinTimeOut(bool needAlert) {
    fireState_ = FireState::None;
    SlotsSpinItemsWidget::onSpinTimeOut(needAlert);
}

// ---- scatters and the boy --------------------------------------------------------------------------------

void SlotsAdventureSpinItemsWidget::checkNervousSpin(int column) {
    if (spinningCount == 0 || scatterCount < SCATTERS_FOR_SUSPENSE) return;
    const auto& boy = gameView().collectBonus;
    if (boy && !std::exchange(isBoyNervous_, true)) boy->showNervousAnimation();
    delayForNervousSpin(column + 1);
}

// Animates the scatters of a stopped reel, but not those of the last two reels if the first three have none.
void SlotsAdventureSpinItemsWidget::onColumnSpinCompleted() {
    SlotsSpinItemsWidget::onColumnSpinCompleted();
    const int column = landedColumns();
    const bool hasOthers = !scattersOf(1).empty() || !scattersOf(2).empty() || !scattersOf(3).empty();
    if (column >= 4 && !hasOthers) return;
    for (const auto& scatter : scattersOf(column))
        static_cast<SlotsAdventureItemSprite&>(*scatter).showScriptAnimationOnce();
}

void SlotsAdventureSpinItemsWidget::onColumnsAllCompleted() {
    SlotsSpinItemsWidget::onColumnsAllCompleted();
    if (gameView().collectBonus) playBoyReaction();
}

void SlotsAdventureSpinItemsWidget::playBoyReaction() {
    constexpr int SCATTERS_FOR_FREE_SPINS = 3;
    constexpr int MIN_HAPPY_WIN = 3;  // wins in a row, or total bets won, that make the boy happy
    SlotsRoomCollectBonus& boy = *gameView().collectBonus;
    const bool isHappy =
        adventureState().winCount >= MIN_HAPPY_WIN || state().win() >= MIN_HAPPY_WIN * state().getTotalBet();
    if (std::exchange(isBoyNervous_, false)) {
        if (scatterCount >= SCATTERS_FOR_FREE_SPINS) {
            boy.showWinAnimation();
        } else {
            boy.showLoseAnimation();
        }
    } else if (isHappy) {
        boy.showWinAnimation();
    }
}

void SlotsAdventureSpinItemsWidget::forEachScatter(const SymbolVisit& visit) {
    for (int column = 1; column <= tableColumnCount; ++column) {
        for (const auto& scatter : scattersOf(column))
            visit(static_cast<SlotsAdventureItemSprite&>(*scatter));
    }
}

void SlotsAdventureSpinItemsWidget::showScatterBonusAnimation() {
    forEachScatter([](SlotsAdventureItemSprite& scatter) { scatter.showScatterBonusAnimation(); });
}

// ---- the blue dragon -------------------------------------------------------------------------------------

void SlotsAdventureSpinItemsWidget::changeScatterToEgg() {
    forEachScatter([](SlotsAdventureItemSprite& scatter) { scatter.changeScatterToEgg(); });
    playSound("SlotsAudio_boy_egg");
}

void SlotsAdventureSpinItemsWidget::showEggBecomeCold() {
    forVisibleItems([](SlotsItemSprite& symbol, Cell) {
        if (symbol.visible()) static_cast<SlotsAdventureItemSprite&>(symbol).showEggBecomeCold();
    });
    if (resources().hasSound(FREEZE_SOUND)) playSound(FREEZE_SOUND);
}

void SlotsAdventureSpinItemsWidget::freezeItems() {
    while (shownFrozenColumns_ < static_cast<int>(featureStrips().size())) {
        const int column = featureStrips()[static_cast<std::size_t>(shownFrozenColumns_++)] + 1;
        if (column >= 1 && column <= tableColumnCount) freezeColumn(column);
    }
}

void SlotsAdventureSpinItemsWidget::freezeColumn(int column) {
    for (int row = 1; row <= tableRowCount; ++row) addWild({column, row})->showEggFreeze();
}

void SlotsAdventureSpinItemsWidget::hideItems() {
    spinWorkflow.removeAllFlows();
    for (const auto& symbol : itemList) symbol->setVisible(false);
    itemPanel->setOpacity(255);
    areSymbolsHidden_ = true;
}

// ---- the red dragon --------------------------------------------------------------------------------------

void SlotsAdventureSpinItemsWidget::burnItems() {
    if (fireState_ != FireState::Pending) return;
    fireState_ = FireState::Burning;
    fadeReels(burnSeconds(), [this] { hideItemsToTop(); });
}

void SlotsAdventureSpinItemsWidget::fadeReels(double seconds, std::function<void()> done) {
    itemPanel->stopActions();
    itemPanel->run(act::sequence({act::fadeOut(seconds), act::call(std::move(done))}));
}

// Returns the position where a symbol of the result lands. Symbols of hidden rows land above the window
// instead of below it, so that they don't fall through it.
Point SlotsAdventureSpinItemsWidget::positionAboveWindow(Cell cell) const {
    const float loopHeight = config().rowPitch() * static_cast<float>(itemList.rows());
    return getElementDefaultPosition(cell.col, cell.row) +
           Point{0, cell.row > tableRowCount ? loopHeight : 0};
}

void SlotsAdventureSpinItemsWidget::hideItemsToTop() {
    if (fireState_ == FireState::None) return;  // does nothing if the spin has timed out
    fireState_ = FireState::Burnt;
    spinWorkflow.removeAllFlows();
    const float windowHeight = config().rowPitch() * static_cast<float>(tableRowCount);
    const auto hide = [&](SlotsItemSprite& symbol, Cell cell) {
        const int order = cell.row > tableRowCount ? itemList.rows() - cell.row : cell.row;
        symbol.showNormal();
        symbol.setPosition(positionAboveWindow(cell) +
                           Point{0, windowHeight + static_cast<float>(order + 1) * EXTRA_HEIGHT_PER_ROW});
    };
    forVisibleItems(hide);
    forBufferItems(hide);
    itemPanel->setOpacity(255);
    isSpin = false;
}

void SlotsAdventureSpinItemsWidget::addEggItems() {
    if (fireState_ == FireState::None) return;
    if (fireState_ != FireState::Burnt) {
        itemPanel->stopActions();
        hideItemsToTop();
    }
    fireState_ = FireState::None;
    for (const Cell cell : eggCells()) {
        const auto egg = addWild(cell);
        if (doEggsFall()) {
            dropEgg(*egg);
        } else {
            egg->showScriptAnimationOnce();
        }
    }
    const double eggDisplaySeconds = doEggsFall() ? 0.7 : 2.5;
    run(act::sequence({act::delay(eggDisplaySeconds), act::call([this] { showItemsFromTop(); })}));
}

std::vector<Cell> SlotsAdventureSpinItemsWidget::eggCells() const {
    std::vector<Cell> cells;
    for (const int strip : featureStrips()) {
        for (int row = 1; row <= tableRowCount; ++row) {
            const Cell cell{strip + 1, row};
            if (item(cell) && state().getSpinResult(cell.col, row) == config().wildElementId)
                cells.push_back(cell);
        }
    }
    return cells;
}

void SlotsAdventureSpinItemsWidget::dropEgg(SlotsAdventureItemSprite& egg) {
    const Point rest = egg.position();
    egg.setY(screenSize().height);
    egg.run(act::moveTo((screenSize().height - rest.y) / EGG_SPEED, rest));
}

// Drops the result on all reels at once, the lowest symbols first.
void SlotsAdventureSpinItemsWidget::showItemsFromTop() {
    constexpr double FALL_SECONDS = 0.4, SECONDS_PER_ROW = 0.07, PAUSE_SECONDS = 0.5;
    setResultItems();
    const auto fall = [&](SlotsItemSprite& symbol, Cell cell) {
        const int lowest = cell.row > tableRowCount ? itemList.rows() : tableRowCount;
        symbol.run(
            act::moveTo(FALL_SECONDS + (lowest - cell.row) * SECONDS_PER_ROW, positionAboveWindow(cell)));
    };
    forVisibleItems(fall);
    showBufferItems(true);
    forBufferItems(fall);
    const double landingSeconds = FALL_SECONDS + (tableRowCount - 1) * SECONDS_PER_ROW;
    const double bufferLandingSeconds =
        FALL_SECONDS + (itemList.rows() - tableRowCount - 1) * SECONDS_PER_ROW;
    run(act::sequence({act::delay(landingSeconds), act::call([] { playSound("SlotsAudio_spin_stop"); })}));
    run(act::sequence({act::delay(bufferLandingSeconds + PAUSE_SECONDS),
                       act::call([this] { showItemsFromTopCompleted(); })}));
}

void SlotsAdventureSpinItemsWidget::showItemsFromTopCompleted() {
    spinningCount = 0;
    onColumnsAllCompleted();
}

}  // namespace slots
