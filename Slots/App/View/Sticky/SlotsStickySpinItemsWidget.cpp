#include "Slots/App/View/Sticky/SlotsStickySpinItemsWidget.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/View/Sticky/SlotsStickyStateManager.h"

namespace slots {
namespace {
constexpr int STICKY_WILD_Z = 100;  // above symbols at rest
}  // namespace

void SlotsStickySpinItemsWidget::startStickyFreeSpin() {
    isStickyFreeSpin = true;
    addMissedStickyWilds();  // shows the wilds of earlier free spins when the player returns to the machine
}

void SlotsStickySpinItemsWidget::stopStickyFreeSpin() {
    isStickyFreeSpin = false;
    for (const auto& [key, wild] : stickyWildList) wild->remove();
    stickyWildList.clear();
}

void SlotsStickySpinItemsWidget::playAllWildAnimation() {
    if (stickyWildList.empty()) return;
    for (const auto& [key, wild] : stickyWildList) wild->showAnimation(false);
    playSound("SlotsAudio_wild");
}

void SlotsStickySpinItemsWidget::fadeInItems(double seconds, const std::function<double(Cell)>& delay) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        symbol.run(act::sequence({act::delay(delay(cell)), act::fadeIn(seconds)}));
    });
}

void SlotsStickySpinItemsWidget::startSpin() {
    SlotsStripSpinItemsWidget::startSpin();
    for (const auto& [key, wild] : stickyWildList) wild->setVisible(true);
}

void SlotsStickySpinItemsWidget::onColumnSpinCompleted() {
    const int column = landedColumns() + 1;
    for (int row = 1; row <= tableRowCount; ++row) {
        const auto symbol = item({column, row});
        if (symbol->itemId == config().scatterElementId) symbol->showScriptAnimation();
    }
    if (isStickyFreeSpin) checkAndAddStickyWildElement(column);
    SlotsStripSpinItemsWidget::onColumnSpinCompleted();
}

void SlotsStickySpinItemsWidget::onColumnsAllCompleted() {
    for (const auto& symbol : itemList) symbol->isStickyWild = false;
    if (isStickyFreeSpin) addMissedStickyWilds();
    SlotsStripSpinItemsWidget::onColumnsAllCompleted();
}

void SlotsStickySpinItemsWidget::checkAndAddStickyWildElement(int column) {
    for (int row = 1; row <= tableRowCount; ++row)
        if (item({column, row})->isStickyWild) pin({column, row});
}

// Adds sticky wilds that are missing on the screen. The server counts every wild of the free spins, including
// those of spins whose response was lost.
void SlotsStickySpinItemsWidget::addMissedStickyWilds() {
    for (const int index : stickyState().stickyWildCells) {
        const Cell cell{index % tableColumnCount + 1, index / tableColumnCount + 1};
        if (item(cell)) pin(cell);
    }
}

void SlotsStickySpinItemsWidget::pin(Cell cell) {
    const int key = getStickyWildListKey(cell);
    if (stickyWildList.contains(key)) return;
    const auto wild =
        std::static_pointer_cast<SlotsStickyItemSprite>(createItemSprite(config().wildElementId));
    wild->isSticking = true;
    stickyWildList[key] = wild;
    addStickyWildElement(wild, STICKY_WILD_Z + cell.row);
    const Point place = itemPanel->toWorld(getElementDefaultPosition(cell.col, cell.row));
    wild->runAddWildAnimation(wild->parent()->toLocal(place));
}

void SlotsStickySpinItemsWidget::addStickyWildElement(const Ref<SlotsStickyItemSprite>& pin, int z) {
    itemPanel->add(pin, z);
}

bool SlotsStickySpinItemsWidget::checkStickyCompleted() const {
    return std::ranges::none_of(stickyWildList, [](const auto& entry) { return entry.second->isSticking; });
}

// Plays the win animation of a symbol. A sticky wild above a winning scatter is hidden until the next spin.
void SlotsStickySpinItemsWidget::showAnimationForever(int itemId) {
    constexpr int WIN_ANIMATION = 2;  // animation number; 1 is the landing animation
    for (const Cell cell : cellsOf(itemId)) {
        const bool isScatter = itemId == config().scatterElementId;
        const auto wild = stickyWildList.find(getStickyWildListKey(cell));
        if (isScatter && wild != stickyWildList.end()) wild->second->setVisible(false);
        if (!isScatter || !item(cell)->showScriptAnimation(WIN_ANIMATION)) item(cell)->showAnimation(true);
    }
}

}  // namespace slots
