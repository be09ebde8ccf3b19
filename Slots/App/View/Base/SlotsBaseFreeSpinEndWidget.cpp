/*
 * Settles the win of a free-spin series, shows it and passes it on when the page closes. Outside
 * tournaments, onEnter() sends a request, and isAwaitingWin_ lets just the first answer or failure
 * through to initFreeSpinEndWidget(). In a tournament that method runs at once. It sets canLeave_,
 * without which closeWidget() does nothing.
 */
#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"

#include "Common/GameLog.h"
#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowFlyNumberItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/TopBar.h"
#include "host/HostEvents.h"

namespace slots {

// chips starts with the win that the client knows, which stays in use if the server gives no
// answer in time.
SlotsBaseFreeSpinEndWidget::SlotsBaseFreeSpinEndWidget(SlotsBaseGameView& view, int freeSpinnedCount)
    : delegate(view), freeSpinCount(freeSpinnedCount), chips(app().stateManager->win()) {
    music = "SlotsAudio_freespin_end";
}

void SlotsBaseFreeSpinEndWidget::init() {
    PushedWidget::init();
    // Has no effect until the page is built, as closeWidget() checks canLeave_.
    onBackKey(*this, [this] { onKeyReleased(); });
    listen<LeaveFreeGameMessage>(app().notificationCenter, [this](const LeaveFreeGameMessage& message) {
        // Skips late answers, such as the one to the second request of showClientWin(), which
        // would build the page again.
        if (isAwaitingWin_) receiveLeaveFreeGameMessage(message.winChips);
    });
    listen<host::GameServiceErrorOrSuccessResponseMessage>(host::events(), [this](const auto& result) {
        const bool hasFailed = result.command == "leavefreegame" && !result.succeeded;
        if (hasFailed && isAwaitingWin_) showClientWin();
    });
}

void SlotsBaseFreeSpinEndWidget::onEnter() {
    PushedWidget::onEnter();
    printAppStateFunctionCallLog("+ SlotsBaseFreeSpinEndWidget:onEnter");
    delegate.topBar->chips->setPauseAddingChips(true);
    if (currentTournament()) {
        initFreeSpinEndWidget();
    } else {
        // Set before the request, so that even an immediate answer is accepted.
        isAwaitingWin_ = true;
        app().stateManager->slotsCommand.LeaveFeatureGame();
    }
}

void SlotsBaseFreeSpinEndWidget::receiveLeaveFreeGameMessage(Chips winChips) {
    chips = winChips;
    app().stateManager->setSeriesWin(chips);
    initFreeSpinEndWidget();
}

// Called when the request for the win has failed: shows the win that the client knows, and sends the request
// again, as the server may not have paid the win yet.
void SlotsBaseFreeSpinEndWidget::showClientWin() {
    // Comes before the new request because it clears isAwaitingWin_. Otherwise a second failure
    // would lead back here and send requests without end.
    initFreeSpinEndWidget();
    app().stateManager->slotsCommand.LeaveFeatureGame();
}

void SlotsBaseFreeSpinEndWidget::initFreeSpinEndWidget() {
    isAwaitingWin_ = false;
    if (!currentTournament()) {
        delegate.control->setHoldingWin(chips);
        delegate.topBar->chips->setPauseAddingChips(false);
    }
    canLeave_ = true;
    loadPage();
}

void SlotsBaseFreeSpinEndWidget::closeWidget() {
    if (!canLeave_) return;
    canLeave_ = false;  // ignores a second tap during the exit
    // Queues the flying number before the step ends. A win of 0 gets none.
    if (chips > 0) delegate.workflow.addFlyWinNumberFlow({.chips = chips, .toWin = false});
    if (const auto step = flowItem.lock()) step->pauseFlow = false;
    completeSeries();
    closeView();
}

void SlotsBaseFreeSpinEndWidget::completeSeries() {
    const auto& series = app().stateManager->freeSpins();
    // Pages may have called this before closeWidget() does, so the stage is checked on each call.
    if (series && series->stage == FreeSpins::Stage::Over) delegate.freeSpinCompleted();
}

void SlotsBaseFreeSpinEndWidget::onExit() {
    printAppStateFunctionCallLog("- SlotsBaseFreeSpinEndWidget:onExit()");
    PushedWidget::onExit();
}

}  // namespace slots
