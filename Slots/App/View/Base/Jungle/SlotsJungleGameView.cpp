#include "Slots/App/View/Base/Jungle/SlotsJungleGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/Jungle/SlotsJungleSpinItemsWidget.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsJungleGameView>("SlotsJungleGameView");

constexpr Point BAMBOO{374, 219};  // in the reel window
constexpr float BAMBOO_SCALE = 1.11F;
constexpr int BAMBOO_Z = 1;  // over common symbols, below the special ones

}  // namespace

void SlotsJungleGameView::loadTable() {
    SlotsEasyBonusGameView::loadTable();
    if (!tableLineBg) return;
    spinItemsView->itemPanel->add(tableLineBg, BAMBOO_Z)->setPosition(BAMBOO);
    tableLineBg->setScale(BAMBOO_SCALE);
}

Ref<SlotsSpinItemsWidget> SlotsJungleGameView::createSpinItemsView() {
    return create<SlotsJungleSpinItemsWidget>(*this);
}

// Free spins that wait are announced once more before their start page.
void SlotsJungleGameView::onSlotsRoomJoindSucceed(const RoomState& room) {
    SlotsEasyBonusGameView::onSlotsRoomJoindSucceed(room);
    if (state().hasNewFreeSpins()) addScatterEffectFlow();
}

}  // namespace slots
