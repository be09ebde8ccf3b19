#include "Slots/App/View/FiveDragon/SlotsFiveDragonGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/FiveDragon/SlotsFiveDragonShowAllWinFlow.h"
#include "Slots/App/View/FiveDragon/SlotsFiveDragonSpinItemsWidget.h"
#include "Slots/App/View/FiveDragon/SlotsFiveDragonStateManager.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsFiveDragonGameView>("SlotsFiveDragonGameView");

}  // namespace

SlotsFiveDragonStateManager& SlotsFiveDragonGameView::dragonState() const {
    return stateAs<SlotsFiveDragonStateManager>();
}

// ---- the screen ------------------------------------------------------------------------------------------

// Aligns the background with the right edge of the screen, and covers the left half with its mirror image,
// without the animated figure.
void SlotsFiveDragonGameView::loadBg() {
    SlotsBaseGameView::loadBg();
    const Size screen = screenSize();
    bg->setAnchor(1, 0.5F);
    bg->setPosition(screen.width, screen.height / 2);
    bgLeft = bg->mirrorOnLeft();
}

Ref<SlotsSpinItemsWidget> SlotsFiveDragonGameView::createSpinItemsView() {
    return create<SlotsFiveDragonSpinItemsWidget>(*this);
}

void SlotsFiveDragonGameView::changeFreeSpinBg(bool isFreeSpin) {
    SlotsBaseGameView::changeFreeSpinBg(isFreeSpin);
    loadPicture(tableLineBg, "Slots_bg2_2", isFreeSpin);
    loadPicture(tableBg, "Slots_background1", isFreeSpin);
    changeRightHalf(isFreeSpin);
    loadPicture(bgLeft, "Slots_bg1", isFreeSpin);
    showMachineBackground(isFreeSpin);
}

void SlotsFiveDragonGameView::changeRightHalf(bool isFreeSpin) {
    loadPicture(bg, "Slots_bg1", isFreeSpin);
}

// ---- free spins ------------------------------------------------------------------------------------------

void SlotsFiveDragonGameView::setFreeSpinMode(int mode) {
    state().chooseFreeSpins(dragonState().getFreeGamesCount(mode).value_or(0), mode);
    changeFreeSpinBg(true);
}

void SlotsFiveDragonGameView::spinCompleted(bool isTimeout) {
    SlotsBaseGameView::spinCompleted(isTimeout);
    if (isFreeSpin() && state().win() > 0 && !isTimeout) showFreeSpinAllWin();
}

void SlotsFiveDragonGameView::showFreeSpinAllWin() {
    const int ratio = dragonState().featureRatio;
    if (ratio > 0) workflow.addFlow(create<SlotsFiveDragonShowAllWinFlow>(ratio));
}

}  // namespace slots
