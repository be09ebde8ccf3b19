#include "Slots/App/View/Farm/Pirate/SlotsPirateGameView.h"

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsPirateGameView>("SlotsPirateGameView");
}

// Changes the background. When free spins begin, also stops the animations of the scatters that won them.
void SlotsPirateGameView::changeFreeSpinBg(bool isFreeSpin) {
    if (isFreeSpin) spinItemsView->stopAllAnimations();
    SlotsEasyBonusGameView::changeFreeSpinBg(isFreeSpin);
}

}  // namespace slots
