#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowDelaySpinItem.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Effect/SlotsLevelGrowAnimation.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsGambleTable.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "Slots/App/View/Public/TopBar.h"

// The part of SlotsBaseGameView that runs a spin and starts the next one. SlotsBaseGameViewFlows.cpp queues
// the steps in between.

namespace slots {

void SlotsBaseGameView::startSpin() {
    topBar->chips->setPauseAddingChips(false);
    if (isSpinning_) return;

    stopAllWinEffect();
    state().clearResult();
    edition().startSpin();
    gamble->showGambleGameBtn(false);
    for (const char* step : {SlotsStep::AutoSpin, SlotsStep::FreeSpin, SlotsStep::WinValueEffect})
        workflow.removeFlowsByName(step);
    isShowWinEffect = false;
    spinItemsView->startSpin();
    isSpinning_ = true;
    bottomBar->setCanStop(false);

    if (isFreeSpin()) return;
    control->resetShowWinValue();
    control->minusSpinOnceChips();
    if (!isTournament()) showLevelGrowAnimation(*this);
}

void SlotsBaseGameView::stopSpin() {
    bottomBar->setCanStop(false);
    if (!isSpinning_) return;
    spinItemsView->stopSpin();
}

void SlotsBaseGameView::stopAutoSpin() {
    lineView->clearAllElementRect();
    workflow.removeFlowsByName(SlotsStep::AutoSpin);
}

void SlotsBaseGameView::receiveResult() {
    topBar->chips->setPauseAddingChips(false);
    if (!isSpinning_) return;
    if (!isFreeSpin() || isTournament()) control->setHoldingWin(state().win());
    if (isTournament()) control->holdScore();
    if (state().hasNewFreeSpins()) prefetchBackgrounds(true);
    resources().preloadWinSounds();
    spinItemsView->receiveResultMessage();
}

void SlotsBaseGameView::setSpinButtonCanStop() {
    bottomBar->setCanStop(true);
}

void SlotsBaseGameView::spinCompleted(bool isTimeout) {
    if (isTimeout && !isFreeSpin()) control->restoreChips();
    control->spinCompleted();
    isSpinning_ = false;
    bottomBar->setCanStop(false);
    control->setPlayerLevel();
    if (!isTimeout) {
        lineView->showTwinkleLine();
        if (isFreeSpin() || bottomBar->getIsAutoSpin()) lineView->showAllElementRect();
        addFlows();
    } else if (!isFreeSpin()) {
        addRefreshButtonFlow();
    }
    addAutoFreespinFlow();
}

void SlotsBaseGameView::endPlay() {
    workflow.end();
    isSpinning_ = false;
    spinItemsView->stopSpinForced();
    // Also stops effects over the reels and shaking of the screen, which workflow.end() doesn't stop as they
    // are no steps.
    featureEffectLayer->removeChildren();
    stopActions();
    setPosition(screenSize().center());
}

void SlotsBaseGameView::addAutoFreespinFlow() {
    workflow.addHandlerFlow({.name = "autoFreespinFlow", .sort = SlotsWorkflowSort::AutoSpin},
                            [this] { addAutoSpinFlow(); });
}

// Queues the next spin. Several such steps may be pending: the first one to start a spin removes the others.
void SlotsBaseGameView::addAutoSpinFlow() {
    if (isFreeSpin() && state().freeSpinCount() > 0) {
        double delay = SLOTS_FREE_SPIN_TEST ? 100 : 2;
        if (isShowWinEffect) delay = 1;
        workflow.addFlow(create<SlotsFlowDelaySpinItem>(StepOptions{.name = SlotsStep::FreeSpin,
                                                                    .sort = SlotsWorkflowSort::FreeSpin,
                                                                    .delay = delay,
                                                                    .isBlocking = true}));
        return;
    }
    if (isFreeSpin()) addCheckFreeSpinFlow();
    if (!bottomBar->getIsAutoSpin()) return;
    const double delay = isShowWinEffect ? 4 : 2;
    workflow.addFlow(create<SlotsFlowDelaySpinItem>(
        StepOptions{.name = SlotsStep::AutoSpin, .sort = SlotsWorkflowSort::AutoSpin, .delay = delay}));
}

}  // namespace slots
