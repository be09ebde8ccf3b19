#include "Slots/App/View/Base/Pirate/SlotsPirateGameView.h"

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsPirateGameView>("SlotsPirateGameView");

constexpr Point ROPES{383, 230};  // in the reel window
constexpr int ROPES_Z = 1;        // over common symbols, below the special ones

}  // namespace

void SlotsPirateGameView::loadTable() {
    SlotsEasyBonusGameView::loadTable();
    if (!tableLineBg) return;
    spinItemsView->itemPanel->add(tableLineBg, ROPES_Z)->setPosition(ROPES);
}

// The scatters that won the series rest when it begins.
void SlotsPirateGameView::freeSpinStart() {
    spinItemsView->stopAllAnimations();
    SlotsEasyBonusGameView::freeSpinStart();
}

}  // namespace slots
