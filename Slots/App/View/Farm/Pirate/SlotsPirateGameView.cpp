#include "Slots/App/View/Farm/Pirate/SlotsPirateGameView.h"

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsPirateGameView>("SlotsPirateGameView");
}

// The scatters that won the series rest when it begins.
void SlotsPirateGameView::changeFreeSpinBg(bool isFreeSpin) {
    if (isFreeSpin) spinItemsView->stopAllAnimations();
    SlotsEasyBonusGameView::changeFreeSpinBg(isFreeSpin);
}

}  // namespace slots
