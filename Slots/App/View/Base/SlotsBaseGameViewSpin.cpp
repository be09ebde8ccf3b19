#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowBonus.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowBonusElement.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowDelaySpinItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowScatterElement.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowVideoBonusEffect.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowVideoBonusTips.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowWinLines.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFever.h"
#include "Slots/App/View/Base/SlotsForesight.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Base/SlotsWinSteps.h"
#include "Slots/App/View/Effect/SlotsLevelGrowAnimation.h"
#include "Slots/App/View/Effect/SlotsScatterEffectWidget.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "Slots/App/View/Public/SlotsRoomJackpotSprite.h"
#include "Slots/App/View/Public/TopBar.h"
#include "host/platform/SoundManager.h"

// The part of SlotsBaseGameView that runs a spin and queues what follows it.

namespace slots {
namespace {

constexpr const char* GO_ON = "autoFreespinFlow";

host::SoundManager& sound() {
    return host::SoundManager::sharedInstance();
}

}  // namespace

// ---- one spin --------------------------------------------------------------------------------------------

void SlotsBaseGameView::startSpin() {
    topBar->chips->pauseAddingChips = false;
    lineView->setVisible(true);
    if (isSpinning_) return;
    if (!spinItemsView->isTurning()) turnReels();

    state().forgetResult();
    edition().startSpin();

    winHush_.reset();
    gamble->offer(false);
    // The first free spin starts before the step that asks how play goes on after the paid one.
    for (const char* step : {SlotsStep::AutoSpin, SlotsStep::FreeSpin, SlotsStep::WinValueEffect, GO_ON})
        workflow.removeFlowsByName(step);
    winSteps->isShowWinEffect = false;
    isSpinning_ = true;
    post(SlotsSpinStartMessage{});
    stop_ = Stop::NotYet;
    bottomBar->refreshSpinButton();

    if (isFreeSpin()) return;
    control->resetShowWinValue();
    control->minusSpinOnceChips();
    if (!isTournament()) SlotsLevelGrowAnimation::show(*this);
}

void SlotsBaseGameView::turnReels() {
    lineView->hideLine();
    stopItemWinEffect();
    spinItemsView->startSpin();
}

void SlotsBaseGameView::stopSpin() {
    if (!isSpinning_) return;
    if (canStop()) spinItemsView->stopSpin();
    stop_ = Stop::Wanted;
    bottomBar->refreshSpinButton();
}

void SlotsBaseGameView::stopAutoSpin() {
    lineView->clearAllElementRect();
    workflow.removeFlowsByName(SlotsStep::AutoSpin);
}

void SlotsBaseGameView::receiveResult() {
    topBar->chips->pauseAddingChips = false;
    if (!isSpinning_) return;
    if (!isFreeSpin()) control->setHoldingWin(state().win());
    if (isTournament()) control->holdeScore();
    foreseeResult(*this);
    spinItemsView->receiveResultMessage();
    if (isFreeSpin() && state().isWorthJoy()) SlotsFever::of(*this).heraldWin();
}

void SlotsBaseGameView::setSpinButtonCanStop() {
    const bool isWanted = std::exchange(stop_, Stop::Possible) == Stop::Wanted;
    if (isWanted) return stopSpin();
    bottomBar->refreshSpinButton();
}

void SlotsBaseGameView::spinCompleted(bool isTimeout) {
    if (isTimeout && !isFreeSpin()) control->restoreChips();
    control->spinCompleted();
    isSpinning_ = false;
    bottomBar->refreshSpinButton();
    control->showProgress();
    const bool hasWon = !isTimeout && state().win() > 0;
    const bool hasWonGame = !isTimeout && (state().hasNewFreeSpins() || state().hasBonusGame());
    using Mood = SlotsMoodMessage::Mood;
    post(SlotsMoodMessage{!isTimeout && state().isWorthJoy() ? Mood::Glad : Mood::Calm, hasWonGame ? 2 : 1});
    if (isFreeSpin() && !isTimeout) SlotsFever::of(*this).spinCompleted(hasWon || hasWonGame);
    if (!isTimeout) {
        lineView->showTwinkleLine();
        if (isFreeSpin() || bottomBar->isAutoSpin) {
            lineView->showAllElementRect();
            spinItemsView->show->end();
        }
        if (state().hasNewFreeSpins()) bottomBar->setButtonEnabled(false);
        if (hasWon && state().isWorthJoy()) {
            winHush_ = sound().hushMusic(BACKGROUND_VOLUME);
            // Pages that follow the win want their tune.
            workflow.addHandlerFlow({.name = "WinSeen", .sort = SlotsWorkflowSort::CropGrowth},
                                    [this] { winHush_.reset(); });
        }
        addFlows();
    } else if (!isFreeSpin()) {
        addRefreshButtonFlow();
    }
    if (!isFreeSpin()) popups->addRaceNewsFlow();
    workflow.addHandlerFlow({.name = GO_ON, .sort = SlotsWorkflowSort::AutoSpin},
                            [this] { addAutoSpinFlow(); });
}

// ---- what follows it -------------------------------------------------------------------------------------

// The queue runs these by their keys, which follow the same order.
void SlotsBaseGameView::addFlows() {
    addWinLinesFlow();
    winSteps->add();
    if (state().result().isVideoBonus) workflow.addFlow(create<SlotsFlowShowVideoBonusEffect>());
    if (state().hasBonusGame()) addBonusFlow();
    if (state().hasNewFreeSpins()) addScatterFlow();
    addFreespinStartFlow();
    if (state().hasNewFreeSpins()) addCheckfreespinFlow();
    if (!isFreeSpin()) addRefreshButtonFlow();
    addVideoBonusFlows();
    addIdleFlow();
}

// ---- wins ------------------------------------------------------------------------------------------------

void SlotsBaseGameView::addWinLinesFlow() {
    workflow.addFlow(create<SlotsFlowShowWinLines>());
}

// A win is celebrated once, by the greatest page that it deserves.
SlotsBaseGameView::Celebration SlotsBaseGameView::celebration() const {
    if (state().isJackpot() && jackpotNode) return Celebration::Jackpot;
    if (state().result().isMegaWin) return Celebration::Mega;
    if (state().result().isBigWin) return Celebration::Big;
    return state().lineResults.isFiveKind() && !isFreeSpin() ? Celebration::FiveKind : Celebration::None;
}

// ---- bonus game and free spins ---------------------------------------------------------------------------

void SlotsBaseGameView::addBonusFlow() {
    sound().pauseMusicBackground();
    workflow.addFlow(create<SlotsFlowBonusElement>(config().bonusShowTime));
    workflow.addFlow(create<SlotsFlowBonus>());
}

void SlotsBaseGameView::addScatterFlow() {
    addScatterElementFlow();
    addScatterEffectFlow();
}

void SlotsBaseGameView::addScatterElementFlow() {
    workflow.addFlow(create<SlotsFlowScatterElement>(config().scatterShowTime));
}

void SlotsBaseGameView::addScatterEffectFlow() {
    workflow.addPushFlow({.sort = SlotsWorkflowSort::Scatter},
                         [this] { return createScatterEffectWidget(); });
}

Ref<PushedWidget> SlotsBaseGameView::createScatterEffectWidget() {
    return create<SlotsScatterEffectWidget>();
}

// Who comes back goes on with what he has chosen. A room that is entered anew, after a lost connection, may
// find the page open.
void SlotsBaseGameView::addFreespinStartFlow() {
    const bool isDue = state().hasNewFreeSpins() && !isFreeSpin() && state().freeSpins()->choice == 0;
    if (isDue && !workflow.getFlowByName(SlotsStep::FreeSpinStart)) addStartPageFlow();
}

void SlotsBaseGameView::addStartPageFlow() {
    foresee(Coming::FreeSpinLook);
    const auto* make = SlotsGameFactory::startPage();
    workflow.addPushFlow({.name = SlotsStep::FreeSpinStart, .sort = SlotsWorkflowSort::FreeSpinStart},
                         [this, make] {
                             const auto page = make ? (*make)(*this) : nullptr;
                             if (page) foreseeBehind(*page, Coming::FreeSpinLook);
                             return page;
                         });
}

void SlotsBaseGameView::addCheckfreespinFlow() {
    workflow.addHandlerFlow({.name = "checkfreespin", .sort = SlotsWorkflowSort::CheckFreespin},
                            [this] { checkFreespin(); });
}

void SlotsBaseGameView::addStopAllWinEffectFlow() {
    workflow.addHandlerFlow({.name = "StopAllWinEffect",
                             .sort = SlotsWorkflowSort::BeforeFreeSpinEnd,
                             .delay = 2,
                             .isBlocking = true},
                            [this] { stopAllWinEffect(); });
}

void SlotsBaseGameView::stopAllWinEffect() {
    stopItemWinEffect();
    clearWinLines();
}

void SlotsBaseGameView::clearWinLines() {
    lineView->hideLine();
    lineView->clearAllElementRect();
}

// ---- end of the presentation -----------------------------------------------------------------------------

void SlotsBaseGameView::addRefreshButtonFlow() {
    // The delay lets the step that queued this one end first. Free spins may have begun since then: they are
    // played at the bet that won them.
    workflow.addHandlerFlow(
        {.name = "RefreshButtons", .sort = SlotsWorkflowSort::RefreshButtons, .delay = 0.01},
        [this] { bottomBar->setButtonEnabled(!isFreeSpin()); });
}

void SlotsBaseGameView::addVideoBonusFlows() {
    const bool isOffered =
        workflow.getFlowByName(SlotsStep::Bankrupt) || workflow.getFlowByName(SlotsStep::Hurrah);
    if (!isOffered && !isTournament() && !isFreeSpin())
        workflow.addFlow(create<SlotsFlowShowVideoBonusTips>());
}

void SlotsBaseGameView::addIdleFlow() {
    workflow.addHandlerFlow({.name = "Idle", .sort = SlotsWorkflowSort::Idle}, [this] { winHush_.reset(); });
}

void SlotsBaseGameView::addAutoSpinFlow() {
    if (isFreeSpin() && state().freeSpinCount() > 0) {
        double delay = SLOTS_FREE_SPIN_TEST ? 100 : 2;
        if (winSteps->isShowWinEffect) delay = 1;
        if (!isJoinRoomSucceed_) delay = 100;  // the room entry shortens it
        workflow.addFlow(create<SlotsFlowDelaySpinItem>(StepPlan{.name = SlotsStep::FreeSpin,
                                                                 .sort = SlotsWorkflowSort::FreeSpin,
                                                                 .delay = delay,
                                                                 .isBlocking = true}));
        return;
    }
    if (isFreeSpin()) addCheckfreespinFlow();
    if (!bottomBar->isAutoSpin) return;
    const double delay = winSteps->isShowWinEffect ? 4 : 2;
    workflow.addFlow(create<SlotsFlowDelaySpinItem>(
        StepPlan{.name = SlotsStep::AutoSpin, .sort = SlotsWorkflowSort::AutoSpin, .delay = delay}));
}

}  // namespace slots
