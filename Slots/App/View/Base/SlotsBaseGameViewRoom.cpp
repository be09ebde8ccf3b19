#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowBonus.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowEnterRoomAnimation.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Effect/SlotsAutoSpinTip.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/PlayerPanel.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "Slots/App/View/Public/TopBar.h"

// The part of SlotsBaseGameView that answers the room: entry, jackpot winners, gifts.

namespace slots {

// ---- entry -----------------------------------------------------------------------------------------------

// Tournaments get no room state: this is their entry.
void SlotsBaseGameView::onJoinRoomSucceed(const JoinRoomSucceedMessage&) {
    if (!isTournament()) return;
    addEnterRoomAnimationFlow();
    isJoinRoomSucceed_ = true;
}

void SlotsBaseGameView::onSlotsRoomJoindSucceed(const RoomState&) {
    addWaitingFeatures();
    addEnterRoomAnimationFlow();
    isJoinRoomSucceed_ = true;
    addShowAutoSpinFlow();
    topBar->showDoubleExpEffect();
    if (const auto step = workflow.getFlowByName(SlotsStep::FreeSpin)) step->delayTime = 2;
    // Without a start page, free spins open with the scatter celebration alone.
    if (config().room.startPage.view.empty() && state().hasNewFreeSpins()) addScatterEffectFlow();
}

// A bonus game and free spins that wait for the player. One bonus game at a time: the server keeps another
// for the next visit.
void SlotsBaseGameView::addWaitingFeatures() {
    if (!state().hasBonusGame() && !state().hasNewFreeSpins()) return;
    bottomBar->setButtonEnabled(false);  // they are played at the bet that won them
    addRefreshButtonFlow();
    if (state().hasBonusGame() && !workflow.getFlowByName(SlotsStep::BonusGame))
        workflow.addFlow(create<SlotsFlowBonus>());
    addFreespinStartFlow();
    if (state().hasNewFreeSpins()) addCheckfreespinFlow();
}

void SlotsBaseGameView::addEnterRoomAnimationFlow() {
    if (state().freeSpinCount() > 0) {
        moveInPlayerView();  // the pages of the free spins take over at once
    } else if (isTournament()) {
        placeTable(config().tableMovePos);
    } else {
        prepareToEnterRoom();
        workflow.addFlow(create<SlotsFlowEnterRoomAnimation>());
    }
}

void SlotsBaseGameView::showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    if (jackpotNode) jackpotNode->showEnterRoomAnimation();
    step->endFlow();
}

void SlotsBaseGameView::moveInPlayerView() {
    if (config().tableMovePos.x != 0 && !isTournament() && playerView)
        playerView->run(act::moveBy(1, {150, 0}));
}

void SlotsBaseGameView::addShowAutoSpinFlow() {
    workflow.addHandlerFlow({.name = "showAutoSpin", .sort = SlotsWorkflowSort::showAutoSpin},
                            [this] { control->showAutoSpinTip(); });
}

void SlotsBaseGameView::showAutoSpinTip() {
    SlotsAutoSpinTip::show(*this);
}

// Nothing slides over the entry or over free spins, from their start page until their end page has closed.
bool SlotsBaseGameView::mayAnnounceWinners() {
    return isJoinRoomSucceed_ && !freeSpinStartViewShowed_ && !workflow.getFlowByName(SlotsStep::EnterRoom);
}

void SlotsBaseGameView::onBetChanged() {
    if (jackpotNode) jackpotNode->betChangeEvent();
}

}  // namespace slots
