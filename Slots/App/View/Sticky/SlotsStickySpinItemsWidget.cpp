#include "Slots/App/View/Sticky/SlotsStickySpinItemsWidget.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Sticky/SlotsStickyStateManager.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {
constexpr int PIN_Z = 80;  // above the symbols at rest, below the shadow that leaves out a shown line
constexpr int CLASP_Z = PIN_Z + 10;  // above all pins, so that they are drawn in one go
}  // namespace

void SlotsStickySpinItemsWidget::startStickyFreeSpin() {
    isStickyFreeSpin = true;
    addMissedPins();  // those of a series that the player comes back to
}

void SlotsStickySpinItemsWidget::stopStickyFreeSpin() {
    isStickyFreeSpin = false;
    for (const auto& [key, wild] : stickyWildList) wild->remove();
    stickyWildList.clear();
    for (const auto& clasp : std::exchange(clasps_, {})) clasp->remove();
}

// A pin stands in the light of its cell: it steps back when others have won.
void SlotsStickySpinItemsWidget::tick(double dt) {
    SlotsStripSpinItemsWidget::tick(dt);
    for (const auto& [key, wild] : stickyWildList)
        if (const auto below = item({key / 100, key % 100})) wild->setColor(below->color());
}

void SlotsStickySpinItemsWidget::playAllWildAnimation() {
    if (stickyWildList.empty()) return;
    for (const auto& [key, wild] : stickyWildList) wild->showAnimation(false);
    playSound("SlotsAudio_wild");
}

void SlotsStickySpinItemsWidget::fadeInItems(double seconds, const std::function<double(Cell)>& delay) {
    forVisibleItems([&](SlotsItemSprite& symbol, Cell cell) {
        symbol.run(act::sequence({act::delay(delay(cell)), act::fadeIn(seconds, Ease::out(3))}));
    });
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
    if (isStickyFreeSpin) addMissedPins();
    // A winner leaps out in front of everything: below a pin it must be the wild, too.
    for (const auto& [key, wild] : stickyWildList)
        item({key / 100, key % 100})->changeItem(config().wildElementId);
    SlotsStripSpinItemsWidget::onColumnsAllCompleted();
}

void SlotsStickySpinItemsWidget::checkAndAddStickyWildElement(int column) {
    for (int row = 1; row <= tableRowCount; ++row)
        if (item({column, row})->isStickyWild) pin({column, row});
}

// The server counts every wild of the series, also one whose spin the client has never seen.
void SlotsStickySpinItemsWidget::addMissedPins() {
    for (const int place : stickyState().pinnedWilds) {
        const Cell cell{place % tableColumnCount + 1, place / tableColumnCount + 1};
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
    addStickyWildElement(wild, PIN_Z + cell.row);
    wild->runAddWildAnimation(getElementDefaultPostion(cell.col, cell.row));
    if (!wild->isSticking) addClasp(cell);  // it would give away where one is going to land
}

void SlotsStickySpinItemsWidget::addClasp(Cell cell) {
    const auto clasp = itemPanel->add(create<Skeleton>(machineResource("Spine/clasp")), CLASP_Z);
    clasp->setPosition(getElementDefaultPostion(cell.col, cell.row));
    clasp->play("shut");
    clasp->queue(0, "hold", true);
    clasps_.push_back(clasp);
}

void SlotsStickySpinItemsWidget::addStickyWildElement(const Ref<SlotsStickyItemSprite>& pin, int z) {
    itemPanel->add(pin, z);
}

bool SlotsStickySpinItemsWidget::checkStickyCompleted() const {
    return std::ranges::none_of(stickyWildList, [](const auto& entry) { return entry.second->isSticking; });
}

void SlotsStickySpinItemsWidget::showAnimationForever(int itemId) {
    if (itemId != config().scatterElementId) return SlotsStripSpinItemsWidget::showAnimationForever(itemId);
    uncoverScatters();
    celebrateScatters();
}

void SlotsStickySpinItemsWidget::uncoverScatters() {
    const int scatter = config().scatterElementId;
    for (const auto& [key, wild] : stickyWildList) {
        const Cell cell{key / 100, key % 100};
        if (state().getSpinResult(cell.col, cell.row) != scatter) continue;
        const auto below = item(cell);
        below->changeItem(scatter);
        const auto cover = [below, wildId = config().wildElementId] { below->changeItem(wildId); };
        wild->run(act::sequence(
            {act::fadeOut(0.2), act::delay(config().scatterShowTime), act::call(cover), act::fadeIn(0.2)}));
    }
}

void SlotsStickySpinItemsWidget::celebrateScatters() {
    for (const Cell cell : cellsOf(config().scatterElementId)) {
        if (!item(cell)->showScriptAnimation(2)) item(cell)->showAnimation(true);
    }
}

}  // namespace slots
