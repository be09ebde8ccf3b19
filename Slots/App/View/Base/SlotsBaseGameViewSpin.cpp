#include <cmath>

#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowBonus.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowBonusElement.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowDelaySpinItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowFlyNumberItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowHandlerItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowScatterElement.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowVideoBonusEffect.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowVideoBonusTips.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowWinLines.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowWinValueEffect.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Effect/SlotsBigWinWidget.h"
#include "Slots/App/View/Effect/SlotsFiveKindEffectWidget.h"
#include "Slots/App/View/Effect/SlotsJackpotWinWidget.h"
#include "Slots/App/View/Effect/SlotsLevelGrowAnimation.h"
#include "Slots/App/View/Effect/SlotsMegaWinWidget.h"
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

constexpr double REELS_WIND_UP = 0.05;  // the last of it
constexpr double WINNERS_ARE_SEEN = 1;  // before a page covers them
constexpr const char* COUNTING = "chipsupping";
constexpr const char* GO_ON = "autoFreespinFlow";

host::SoundManager& sound() {
    return host::SoundManager::sharedInstance();
}

}  // namespace

// ---- one spin --------------------------------------------------------------------------------------------

void SlotsBaseGameView::startSpin(const std::vector<int>& testCode) {
    topBar->pauseAddingChips = false;
    lineView->setVisible(true);
    if (isSpinning_) return;
    stopItemWinEffect();
    if (!testCode.empty()) printTestMessage("spin for {}", fmt::join(testCode, " "));

    state().forgetResult();
    edition().startSpin(testCode);

    gamble->offer(false);
    // The first free spin starts before the step that asks how play goes on after the paid one.
    for (const char* step : {SlotsStep::AutoSpin, SlotsStep::FreeSpin, SlotsStep::WinValueEffect, GO_ON})
        workflow.removeFlowsByName(step);
    isShowWinEffect_ = false;
    spinItemsView->startSpin();
    isSpinning_ = true;
    isStopWanted_ = false;
    control->setCanStop(false);
    bottomBar->refreshSpinButton();

    if (isFreeSpin_) return;
    control->resetShowWinValue();
    control->minusSpinOnceChips();
    if (!isTournament()) SlotsLevelGrowAnimation::show(*this);
}

void SlotsBaseGameView::stopSpin() {
    control->setCanStop(false);
    if (!isSpinning_) return;
    spinItemsView->stopSpin();
    bottomBar->refreshSpinButton();
}

void SlotsBaseGameView::stopSpinSoon() {
    isStopWanted_ = isSpinning_ && !isFreeSpin_;
}

void SlotsBaseGameView::stopAutoSpin() {
    lineView->clearAllElementRect();
    workflow.removeFlowsByName(SlotsStep::AutoSpin);
}

void SlotsBaseGameView::receiveResult() {
    topBar->pauseAddingChips = false;
    if (!isSpinning_) return;
    if (!isFreeSpin_) control->setHoldingWin(state().win());
    if (isTournament()) control->holdeScore();
    spinItemsView->receiveResultMessage();
}

void SlotsBaseGameView::setSpinButtonCanStop() {
    control->setCanStop(true);
    bottomBar->refreshSpinButton();
    if (isStopWanted_) after(REELS_WIND_UP, [this] { stopSpin(); });
}

void SlotsBaseGameView::spinCompleted(bool isTimeout) {
    if (isTimeout && !isFreeSpin_) control->restoreChips();
    control->spinCompleted();
    control->setCanStop(false);
    isSpinning_ = false;
    bottomBar->refreshSpinButton();
    control->setPlayerLevel();
    const bool hasWon = !isTimeout && state().win() > 0;
    post(SlotsMoodMessage{hasWon ? SlotsMoodMessage::Mood::Glad : SlotsMoodMessage::Mood::Calm});
    if (!isTimeout) {
        lineView->showTwinkleLine();
        if (isFreeSpin_ || bottomBar->isAutoSpin) {
            lineView->showAllElementRect();
            spinItemsView->hideWinShadow();
        }
        if (state().hasNewFreeSpins()) bottomBar->setButtonEnabled(false);
        if (hasWon) sound().setBackgroundMusicVolume(BACKGROUND_VOLUME);
        addFlows();
    } else if (!isFreeSpin_) {
        addRefreshButtonFlow();
    }
    addHandlerFlow({.name = GO_ON, .sort = SlotsWorkflowSort::AutoSpin}, [this] { addAutoSpinFlow(); });
}

// ---- queueing --------------------------------------------------------------------------------------------

void SlotsBaseGameView::addHandlerFlow(const StepPlan& plan, std::function<void()> handler) {
    workflow.addFlow(create<SlotsFlowHandlerItem>(plan, std::move(handler)));
}

Ref<SlotsFlowPushEffectItem> SlotsBaseGameView::addPushFlow(const StepPlan& plan,
                                                            std::function<Ref<PushedWidget>()> make) {
    return workflow.addFlow(create<SlotsFlowPushEffectItem>(plan, std::move(make)));
}

// The queue runs these by their keys, which follow the same order.
void SlotsBaseGameView::addFlows() {
    addWinLinesFlow();
    addChipsUppingFlow();
    addFiveKindFlow();
    if (state().result().isVideoBonus) workflow.addFlow(create<SlotsFlowShowVideoBonusEffect>());
    addWinFireFlow();
    addMegaWinFlow();
    addBigWinFlow();
    if (state().hasBonusGame()) addBonusFlow();
    if (state().hasNewFreeSpins()) addScatterFlow();
    addFreespinStartFlow();
    if (state().hasNewFreeSpins()) addCheckfreespinFlow();
    if (!isFreeSpin_) addRefreshButtonFlow();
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
    return state().lineResults.isFiveKind() && !isFreeSpin_ ? Celebration::FiveKind : Celebration::None;
}

// Counters follow the show: a win with a page of its own reaches them when the page has closed.
void SlotsBaseGameView::addChipsUppingFlow() {
    constexpr double JACKPOT_IS_ANNOUNCED = 5;  // at the latest; its page ends the wait
    const Celebration page = celebration();
    const bool hasPage = page >= Celebration::Big;
    if (!hasPage && (!isTournament() || hasRunAnimation())) return;
    const bool isJackpot = page == Celebration::Jackpot;
    addHandlerFlow({.name = COUNTING,
                    .sort = hasPage ? SlotsWorkflowSort::Bigwin + 2 : SlotsWorkflowSort::ChipsUpping,
                    .delay = isJackpot ? JACKPOT_IS_ANNOUNCED : 0,
                    .isBlocking = isJackpot},
                   [this, win = state().win()] { control->chipsUppingAfterSpin(win); });
}

void SlotsBaseGameView::flyWinOutOfAnimation() {
    if (celebration() < Celebration::Big) addFlyWinNumberFlow({.chips = state().win(), .delay = 0.5});
}

void SlotsBaseGameView::addFiveKindFlow() {
    if (celebration() != Celebration::FiveKind) return;
    addPushFlow({.delay = WINNERS_ARE_SEEN}, [] { return create<SlotsFiveKindEffectWidget>(); });
}

void SlotsBaseGameView::addWinFireFlow() {
    const bool hasPage = celebration() >= Celebration::Big;
    if (state().win() <= 0 || (hasRunAnimation() && !hasPage)) return;
    if (isTournament() || hasPage) {
        const int sort = hasPage ? SlotsWorkflowSort::Bigwin + 2 : SlotsWorkflowSort::WinFire;
        addHandlerFlow({.name = "WinFire", .sort = sort}, [this] { bottomBar->showFireOnWin(); });
        return;
    }
    isShowWinEffect_ = true;
    workflow.addFlow(create<SlotsFlowWinValueEffect>(state().win(), isFreeSpin_));
}

void SlotsBaseGameView::addMegaWinFlow() {
    if (celebration() != Celebration::Mega) return;
    addPushFlow({.sort = SlotsWorkflowSort::Megawin, .delay = WINNERS_ARE_SEEN},
                [win = state().win()] { return create<SlotsMegaWinWidget>(win); });
    popups->addRateFlow();
}

void SlotsBaseGameView::addBigWinFlow() {
    if (celebration() != Celebration::Big) return;
    addPushFlow({.sort = SlotsWorkflowSort::Bigwin, .delay = WINNERS_ARE_SEEN},
                [win = state().win()] { return create<SlotsBigWinWidget>(win); });
    popups->addRateFlow();
}

void SlotsBaseGameView::addJackpotWinFlow(Chips showWin) {
    addPushFlow({.sort = SlotsWorkflowSort::LevelJackpot + 1},
                [showWin] { return create<SlotsJackpotWinWidget>(showWin); });
    if (const auto counting = workflow.getFlowByName(COUNTING)) counting->delayTime = 0;
}

void SlotsBaseGameView::addCollectBonusWinFlow(Chips showWin) {
    addPushFlow({.sort = SlotsWorkflowSort::LevelJackpot + 1},
                [showWin] { return create<SlotsCollectBonusWinWidget>(showWin); });
    addHandlerFlow({.name = "CollectBonusPaid", .sort = SlotsWorkflowSort::LevelJackpot + 2},
                   [this] { topBar->pauseAddingChips = false; });
}

void SlotsBaseGameView::addFlyWinNumberFlow(const FlyWinNumber& number) {
    workflow.addFlow(create<SlotsFlowFlyNumberItem>(number));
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
    addPushFlow({.sort = SlotsWorkflowSort::Scatter}, [this] { return createScatterEffectWidget(); });
}

Ref<PushedWidget> SlotsBaseGameView::createScatterEffectWidget() {
    return create<SlotsScatterEffectWidget>();
}

void SlotsBaseGameView::addFreespinStartFlow() {
    // A room that is entered anew, after a lost connection, may find the page open.
    if (!state().hasNewFreeSpins() || isFreeSpin_ || workflow.getFlowByName(SlotsStep::FreeSpinStart)) return;
    const auto* make = SlotsGameFactory::startPage();
    addPushFlow({.name = SlotsStep::FreeSpinStart, .sort = SlotsWorkflowSort::FreeSpinStart},
                [this, make] { return make ? (*make)(*this) : nullptr; });
}

void SlotsBaseGameView::addCheckfreespinFlow() {
    addHandlerFlow({.name = "checkfreespin", .sort = SlotsWorkflowSort::CheckFreespin},
                   [this] { checkFreespin(); });
}

void SlotsBaseGameView::addFreeSpinEndFlow() {
    const auto* make = SlotsGameFactory::endPage();
    addPushFlow({.name = "FreeSpinEnd", .sort = SlotsWorkflowSort::FreeSpinEnd},
                [this, make] { return make ? (*make)(*this, state().freeSpinsPlayed()) : nullptr; });
}

void SlotsBaseGameView::addStopAllWinEffectFlow() {
    addHandlerFlow({.name = "StopAllWinEffect",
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
    addHandlerFlow({.name = "RefreshButtons", .sort = SlotsWorkflowSort::RefreshButtons, .delay = 0.01},
                   [this] { bottomBar->setButtonEnabled(!isFreeSpin_); });
}

void SlotsBaseGameView::addVideoBonusFlows() {
    const bool isOffered =
        workflow.getFlowByName(SlotsStep::Bankrupt) || workflow.getFlowByName(SlotsStep::Hurrah);
    if (!isOffered && !isTournament() && !isFreeSpin_)
        workflow.addFlow(create<SlotsFlowShowVideoBonusTips>());
}

void SlotsBaseGameView::addIdleFlow() {
    addHandlerFlow({.name = "Idle", .sort = SlotsWorkflowSort::Idle},
                   [] { sound().setBackgroundMusicVolume(1); });
}

void SlotsBaseGameView::addAutoSpinFlow() {
    if (isFreeSpin_ && state().freeSpinCount() > 0) {
        double delay = SLOTS_FREE_SPIN_TEST ? 100 : 2;
        if (isShowWinEffect_) delay = 1;
        if (!isJoinRoomSucceed_) delay = 100;  // the room entry shortens it
        workflow.addFlow(create<SlotsFlowDelaySpinItem>(StepPlan{.name = SlotsStep::FreeSpin,
                                                                 .sort = SlotsWorkflowSort::FreeSpin,
                                                                 .delay = delay,
                                                                 .isBlocking = true}));
        return;
    }
    if (isFreeSpin_) addCheckfreespinFlow();
    if (!bottomBar->isAutoSpin) return;
    const double delay = isShowWinEffect_ ? 4 : 2;
    workflow.addFlow(create<SlotsFlowDelaySpinItem>(
        StepPlan{.name = SlotsStep::AutoSpin, .sort = SlotsWorkflowSort::AutoSpin, .delay = delay}));
}

}  // namespace slots
