#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "Slots/App/View/Public/TopBar.h"

// The part of SlotsBaseGameView that switches into free spins and the double-up game and back, and shows the
// player's pop-ups.

namespace slots {
// ---- free spins ------------------------------------------------------------------------------------------

void SlotsBaseGameView::checkFreespin() {
    const bool hasFreeSpins = state().freeSpinCount() > 0;
    // What goes on as before, after a refusal or in a longer series, does so with its music: a page had its
    // own.
    if (hasFreeSpins == isFreeSpin_) resources().playMusicBackground(true);
    if (hasFreeSpins && isFreeSpin_) control->refreshFreeSpinCount();  // there may be more of them
    if (hasFreeSpins && !isFreeSpin_) startFreeSpinSeries();
    if (!hasFreeSpins && isFreeSpin_) endFreeSpinSeries();
}

bool SlotsBaseGameView::isTournament() const {
    return playedTournament();
}

bool SlotsBaseGameView::isWinForSeries() const {
    return !isTournament() && (isFreeSpin_ || state().isBonusForSeries());
}

void SlotsBaseGameView::startFreeSpinSeries() {
    setFreeSpinMusic();
    resources().playMusicBackground(true);
    freeSpinStart();
    control->setStartFreespin();
    isFreeSpin_ = true;
    bottomBar->refreshSpinButton();
    state().saveSpinResult();
    addAutoSpinFlow();
}

void SlotsBaseGameView::endFreeSpinSeries() {
    control->setEndFreespin();
    isFreeSpin_ = false;
    addFreeSpinEndFlow();
    addStopAllWinEffectFlow();
}

void SlotsBaseGameView::setFreeSpinMusic() {
    resources().setFreeSpinMusic("SlotsAudio_spin");
}

// The start page or checkFreespin, whichever comes first, starts the series.
void SlotsBaseGameView::freeSpinStart() {
    if (std::exchange(freeSpinStartViewShowed_, true)) return;
    clearWinLines();
    spinItemsView->hideWinShadow();
    workflow.removeFlowsByName(SlotsStep::ShowWinLines);
    control->freeSpinStart();
}

void SlotsBaseGameView::freeSpinCompleted() {
    clearWinLines();
    control->freeSpinCompleted();
    addRefreshButtonFlow();
    state().resumeSpinResult();
    spinItemsView->showSavedResult();
    freeSpinStartViewShowed_ = false;
    // A room entered in the middle of free spins had no entry animation.
    if (jackpotNode && !jackpotNode->hasEntered()) jackpotNode->showEnterRoomAnimation();
    popups->addRateFlow();
}

void SlotsBaseGameView::changeFreeSpinBg(bool isFreeSpinLook) {
    if (featureEffect_) featureEffect_->showFeatureBackGround(isFreeSpinLook);
    if (jackpotNode) jackpotNode->setVisible(!isFreeSpinLook);
}

void SlotsBaseGameView::stopItemWinEffect() {
    workflow.removeFlowsByName(SlotsStep::ShowWinLines);
    spinItemsView->hideWinShadow();
    spinItemsView->stopAllAnimations();
}

// ---- double-up game --------------------------------------------------------------------------------------

void SlotsBaseGameView::onGambleGame() {
    gamble->open();
}

void SlotsBaseGameView::showGambleGame() {
    gamble->show(getGambleGameBgPath());
}

std::string SlotsBaseGameView::getGambleGameBgPath() const {
    return machineResource("Slots_bg_gamble.png");
}

void SlotsBaseGameView::onLeaveGambleGame() {
    gamble->close();
}

// ---- bonus game ------------------------------------------------------------------------------------------

void SlotsBaseGameView::onBonusChooseCompleted() {
    setPlayerPanelVisibleWithChildren(false);
    gamble->offer(false);
}

void SlotsBaseGameView::onBonusGameCompleted() {
    if (isFreeSpin_ || isTournament()) return;
    setPlayerPanelVisibleWithChildren(true);
    control->showGambleGameBtn(state().win() > 0);  // a refused game may have left nothing to double
}

}  // namespace slots
