#include "Slots/App/View/Farm/Cowboy/SlotsCowboyGameView.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsCowboyGameView>("SlotsCowboyGameView");
}

void SlotsCowboyGameView::loadBg() {
    SlotsEasyBonusGameView::loadBg();
    if (tableLineBg) tableLineBg->setZ(SlotsWidgetZIndex::GambleGameBg - 5);
}

}  // namespace slots
