#include "Slots/App/View/Farm/Jungle/SlotsJungleGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Farm/Jungle/SlotsJungleSpinItemsWidget.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsJungleGameView>("SlotsJungleGameView");
}

Ref<SlotsSpinItemsWidget> SlotsJungleGameView::createSpinItemsView() {
    return create<SlotsJungleSpinItemsWidget>(*this);
}

// Repeats the scatter effect for pending free spins before their start page.
void SlotsJungleGameView::onSlotsRoomJoinSucceed(const RoomState& room) {
    SlotsEasyBonusGameView::onSlotsRoomJoinSucceed(room);
    if (state().hasNewFreeSpins()) addScatterEffectFlow();
}

}  // namespace slots
