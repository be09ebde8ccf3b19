#include "Slots/App/View/Farm/Pirate/SlotsPirateGameView.h"

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsPirateGameView>("SlotsPirateGameView");
}

// Also stops the animations of the scatters that have won the free spins when these begin.
void SlotsPirateGameView::changeFreeSpinBg(bool isFreeSpin) {
    if (isFreeSpin) spinItemsView->stopAllAnimations();
    SlotsEasyBonusGameView::changeFreeSpinBg(isFreeSpin);
}

}  // namespace slots
