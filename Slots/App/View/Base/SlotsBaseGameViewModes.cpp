#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowEnterRoomAnimation.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseFeatureEffect.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Effect/SlotsAutoSpinTip.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/PlayerPanel.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "Slots/App/View/Public/SlotsJackpotTicker.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "Slots/App/View/Public/TopBar.h"

// The part of SlotsBaseGameView that has the room entry, free spins, bonus and double-up games.

namespace slots {

// ---- entry -----------------------------------------------------------------------------------------------

// Also enters a tournament. Normal rooms are entered when their room state arrives, which tournaments don't
// get.
void SlotsBaseGameView::onJoinRoomSucceed(const JoinRoomSucceedMessage& message) {
    if (!message.strip.empty()) state().setStickyElementList(message.strip);
    if (!isTournament()) return;
    addEnterRoomAnimationFlow();
    isJoinRoomSucceed_ = true;
}

void SlotsBaseGameView::onSlotsRoomJoinSucceed(const RoomState&) {
    addPendingFeatures();
    addEnterRoomAnimationFlow();
    isJoinRoomSucceed_ = true;
    addShowAutoSpinFlow();
    // Plays only the celebration of the scatters before free spins on machines without a start page.
    if (config().room.startPage.view.empty() && state().hasNewFreeSpins()) addScatterEffectFlow();
}

// Queues a pending bonus game and pending free spins. Further bonus games stay on the server.
void SlotsBaseGameView::addPendingFeatures() {
    // Shows the end page of free spins that were all played in an earlier visit, but not paid yet.
    if (state().hasUnpaidFreeSpins()) startFreeSpinSeries();
    if (!state().hasBonusGame() && !state().hasNewFreeSpins()) return;
    addRefreshButtonFlow();
    if (state().hasBonusGame()) addBonusGameFlow();
    addFreespinStartFlow();
    if (state().hasNewFreeSpins()) addCheckFreeSpinFlow();
    bottomBar->setButtonEnabled(false);
}

void SlotsBaseGameView::addEnterRoomAnimationFlow() {
    if (state().freeSpinCount() > 0 || isFreeSpin()) {
        // Skips the entry animation if free spins are pending. The seats only slide in.
        moveInPlayerView();
        jackpotWinnerWidget->setVisible(true);
    } else if (isTournament()) {
        moveTable(config().tableMovePos);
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

bool SlotsBaseGameView::isIdle() {
    return isJoinRoomSucceed_ && !isTournament() && !state().freeSpins() && checkCanPlay();
}

void SlotsBaseGameView::onBetChanged() {
    state().saveUserHabit();  // at once, as the system may end the app without notice
    bottomBar->setLineAndBetLabel();
    control->closePayTableView();  // as it shows the old bet, and pay lines may cover it
    if (jackpotNode) jackpotNode->betChangeEvent();
}

void SlotsBaseGameView::showHighRoller(bool isOn) {
    state().setHighRoller(isOn);
    onBetChanged();
}

// ---- free spins ------------------------------------------------------------------------------------------

bool SlotsBaseGameView::isFreeSpin() const {
    return state().freeSpins() && state().freeSpins()->stage == FreeSpins::Stage::Running;
}

void SlotsBaseGameView::checkFreespin() {
    const bool hasFreeSpins = state().freeSpinCount() > 0;
    if (hasFreeSpins && !isFreeSpin()) return startFreeSpinSeries();
    if (!hasFreeSpins && isFreeSpin()) endFreeSpinSeries();
}

bool SlotsBaseGameView::isTournament() const {
    return currentTournament();
}

void SlotsBaseGameView::startFreeSpinSeries() {
    resources().playBgm(freeSpinMusic());
    freeSpinStart();
    control->setStartFreespin();
    state().beginSeries();
    bottomBar->setButtonEnabled(false);
    addAutoSpinFlow();
}

void SlotsBaseGameView::endFreeSpinSeries() {
    control->setEndFreespin();
    state().endSeries();
    addFreeSpinEndFlow();
    addStopAllWinEffectFlow();
}

void SlotsBaseGameView::addFreeSpinEndFlow() {
    prefetchBackgrounds(false);
    const auto* make = SlotsGameFactory::endPage();
    workflow.addPushFlow(
        {.name = "FreeSpinEnd", .sort = SlotsWorkflowSort::FreeSpinEnd, .delay = config().room.endPage.delay},
        [this, make] { return make ? (*make)(*this, state().freeSpinnedCount()) : nullptr; });
}

// Returns the machine's free-spin music, which has one of two names.
std::string SlotsBaseGameView::freeSpinMusic() const {
    constexpr const char* PREFERRED = "SlotsAudio_freespin_bg";
    return resources().hasSound(PREFERRED) ? PREFERRED : "SlotsAudio_spin";
}

void SlotsBaseGameView::muteMusicUntilFreeSpins() {
    const auto start = workflow.getFlowByName(SlotsStep::CheckFreespin);
    if (start && !isFreeSpin()) start->soundHandle = resources().overrideMusic("");
}

void SlotsBaseGameView::freeSpinStart() {
    if (!state().openSeries()) return;
    lineView->hideLine();
    changeFreeSpinBg(true);
}

void SlotsBaseGameView::freeSpinCompleted() {
    lineView->hideLine();
    changeFreeSpinBg(false);
    resources().playBgm("SlotsAudio_background");
    addRefreshButtonFlow();
    state().resumeSpinResult();
    spinItemsView->showSavedResult();
    // Brings in the jackpots if they have not entered yet, as when the player has returned to the machine
    // during these free spins.
    if (jackpotNode && !jackpotNode->hasStartedEntering()) jackpotNode->showEnterRoomAnimation();
    popups->addRateFlow();
    addAutoFreespinFlow();  // in case auto spin was turned on behind the end page
    popups->queueBankruptCheck();
}

void SlotsBaseGameView::changeFreeSpinBg(bool isFreeSpinLook) {
    if (featureEffect_) featureEffect_->showFeatureBackGround(isFreeSpinLook);
    if (jackpotNode) jackpotNode->setVisible(!isFreeSpinLook);
}

// ---- double-up game --------------------------------------------------------------------------------------

void SlotsBaseGameView::onGambleGame() {
    gamble->open();
}

void SlotsBaseGameView::showGambleGame() {
    gamble->show();
}

void SlotsBaseGameView::onLeaveGambleGame() {
    gamble->close();
}

// ---- bonus game ------------------------------------------------------------------------------------------

void SlotsBaseGameView::onBonusChooseCompleted() {
    setPlayerPanelVisibleWithChildren(false);
    gamble->showGambleGameBtn(false);
}

void SlotsBaseGameView::onBonusGameCompleted() {
    if (isFreeSpin() || isTournament()) return;
    setPlayerPanelVisibleWithChildren(true);
    // Hides the button if a failed game has left no win to double.
    gamble->showGambleGameBtn(state().win() > 0);
}

}  // namespace slots
