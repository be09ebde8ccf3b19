#include "Slots/App/View/Farm/SlotsEasyBonusGameView.h"

#include "Slots/App/View/Farm/SlotsEasyBonusSpinItemsWidget.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsEasyBonusGameView>("SlotsEasyBonusGameView") &&
                        GameViews::all().add<SlotsEasyBonusGameView>("SlotsCowboyGameView") &&
                        GameViews::all().add<SlotsEasyBonusGameView>("SlotsSoccerGameView");
}

Ref<SlotsSpinItemsWidget> SlotsEasyBonusGameView::createSpinItemsView() {
    return create<SlotsEasyBonusSpinItemsWidget>(*this);
}

}  // namespace slots
