#include "Slots/App/View/Base/SlotsEasyBonusGameView.h"

#include "Slots/App/View/Base/SlotsEasyBonusSpinItemsWidget.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsEasyBonusGameView>("SlotsEasyBonusGameView");
}

Ref<SlotsSpinItemsWidget> SlotsEasyBonusGameView::createSpinItemsView() {
    return create<SlotsEasyBonusSpinItemsWidget>(*this);
}

}  // namespace slots
