#include "Slots/App/View/Farm/Pirate/SlotsPirateGameView.h"

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsPirateGameView>("SlotsPirateGameView");
}

// The scatters that won the series rest when it begins.
void SlotsPirateGameView::freeSpinStart() {
    spinItemsView->stopAllAnimations();
    SlotsEasyBonusGameView::freeSpinStart();
}

}  // namespace slots
