#include <cmath>

#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowBonus.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowBonusElement.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowDelaySpinItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowHandlerItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowScatterElement.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowVideoBonusEffect.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowVideoBonusTips.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowWinLines.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowWinValueEffect.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Edition.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Effect/SlotsBigWinWidget.h"
#include "Slots/App/View/Effect/SlotsFiveKindEffectWidget.h"
#include "Slots/App/View/Effect/SlotsJackpotWinWidget.h"
#include "Slots/App/View/Effect/SlotsLevelGrowAnimation.h"
#include "Slots/App/View/Effect/SlotsMegaWinWidget.h"
#include "Slots/App/View/Effect/SlotsScatterEffectWidget.h"
#include "Slots/App/View/Public/SlotsRateWidget.h"
#include "host/platform/SoundManager.h"
#include "host/platform/TimeUtility.h"
#include "host/session/GameHallChallengeListManager.h"

// The part of SlotsBaseGameView that runs a spin and queues what follows it.

namespace slots {
namespace {

host::SoundManager& sound() {
    return host::SoundManager::sharedInstance();
}

}  // namespace

// ---- one spin --------------------------------------------------------------------------------------------

void SlotsBaseGameView::startSpin(const std::vector<int>& testCode) {
    control->setPauseAddingChips(false);
    lineView->setVisible(true);
    if (isSpinning) return;
    stopItemWinEffect();
    if (!testCode.empty()) printTestMessage("spin for {}", fmt::join(testCode, " "));

    const bool isHighRollerSpin = !gameData().isTournament && state().isHighRoller;
    const int multiple = isHighRollerSpin ? control->checkHighRoller() : 0;
    edition().startSpin(multiple, testCode);

    gambleGameBtn->setVisible(false);
    for (const char* step : {"AutoSpin", "FreeSpin", "WinValueEffect"}) workflow.removeFlowsByName(step);
    isShowWinEffect_ = false;
    spinItemsView->startSpin();
    isSpinning = true;
    control->setCanStop(false);
    control->refreshSpinButton();

    if (isFreeSpin) {
        ++freeSpinnedCount;
        return;
    }
    control->resetShowWinValue();
    control->minusSpinOnceChips();
    freeSpinnedCount = 0;
    if (!gameData().isTournament) SlotsLevelGrowAnimation::show(*this);
}

void SlotsBaseGameView::stopSpin() {
    control->setCanStop(false);
    if (!isSpinning) return;
    spinItemsView->stopSpin();
    control->refreshSpinButton();
}

void SlotsBaseGameView::stopAutoSpin() {
    lineView->clearAllElementRect();
    workflow.removeFlowsByName("AutoSpin");
}

void SlotsBaseGameView::receiveResult() {
    control->setPauseAddingChips(false);
    if (!isSpinning) {
        receiveLateResult();
        return;
    }
    if (!isFreeSpin) control->setHoldingWin(state().win);
    if (gameData().isTournament) control->holdeScore();
    spinItemsView->receiveResultMessage();
}

// The reels have given up on this spin and the chips are the server's already. What it won beyond chips
// starts as it does when a room is entered.
void SlotsBaseGameView::receiveLateResult() {
    if (!isFreeSpin) addWaitingFeatures();
}

void SlotsBaseGameView::setSpinButtonCanStop() {
    control->setCanStop(true);
    control->refreshSpinButton();
}

void SlotsBaseGameView::spinCompleted(bool isTimeout) {
    if (!isTimeout) {
        control->spinCompleted();
    } else if (!isFreeSpin) {
        control->restoreChips();
    }
    control->setCanStop(false);
    isSpinning = false;
    control->refreshSpinButton();
    control->setPlayerLevel();
    if (!isTimeout) {
        lineView->showTwinkleLine();
        if (isFreeSpin || control->getIsAutoSpin()) {
            lineView->showAllElementRect();
            spinItemsView->showWinShadow(-1);
        }
        if (state().freeSpinType > 0) control->setButtonEnabled(false);
        if (state().win > 0) sound().setBackgroundMusicVolume(BACKGROUND_VOLUME);
        addFlows();
    }
    addHandlerFlow("autoFreespinFlow", SlotsWorkflowSort::AutoSpin, [this] { addAutoSpinFlow(); });
}

// ---- queueing --------------------------------------------------------------------------------------------

void SlotsBaseGameView::addHandlerFlow(const std::string& stepName, int sort, std::function<void()> handler,
                                       double delay, bool isBlocking) {
    const auto step = create<SlotsFlowHandlerItem>(stepName, sort, std::move(handler));
    step->delayTime = delay;
    step->pauseFlow = isBlocking;
    workflow.addFlow(step);
}

Ref<SlotsFlowPushEffectItem> SlotsBaseGameView::addPushFlow(int sort, std::function<Ref<PushedWidget>()> make,
                                                            const std::string& stepName, double delay) {
    const auto step = create<SlotsFlowPushEffectItem>();
    step->name = stepName;
    step->flowSort = sort;
    step->delayTime = delay;
    step->make = std::move(make);
    return workflow.addFlow(step);
}

// The queue runs these by their keys, which follow the same order.
void SlotsBaseGameView::addFlows() {
    addWinLinesFlow();
    addChipsUppingFlow();
    addFiveKindFlow();
    if (state().videoBonusWin) workflow.addFlow(create<SlotsFlowShowVideoBonusEffect>());
    addWinFireFlow();
    addMegaWinFlow();
    addBigWinFlow();
    if (state().bonusType > 0) addBonusFlow();
    if (state().freeSpinType > 0) addScatterFlow();
    addFreespinStartFlow();
    addCheckfreespinFlow();
    if (!isFreeSpin) addRefreshButtonFlow();
    addVideoBonusFlows();
    addIdleFlow();
}

// ---- wins ------------------------------------------------------------------------------------------------

void SlotsBaseGameView::addWinLinesFlow() {
    workflow.addFlow(create<SlotsFlowShowWinLines>());
}

void SlotsBaseGameView::addChipsUppingFlow() {
    if (!isTournament && !state().isBigWin && !state().isMegaWin) return;
    addHandlerFlow("chipsupping", SlotsWorkflowSort::ChipsUpping,
                   [this, win = state().win] { control->chipsUppingAfterSpin(win); });
}

void SlotsBaseGameView::addFiveKindFlow() {
    if (isFreeSpin || !state().isFiveKind) return;
    addPushFlow(
        0, [] { return create<SlotsFiveKindEffectWidget>(); }, "pusheffect", 1);
}

void SlotsBaseGameView::addWinFireFlow() {
    if (state().win <= 0) return;
    if (isTournament || state().isBigWin || state().isMegaWin) {
        addHandlerFlow("WinFire", SlotsWorkflowSort::WinFire, [this] { control->showFireOnWin(); });
        return;
    }
    isShowWinEffect_ = true;
    const auto step = create<SlotsFlowWinValueEffect>(state().win);
    if (isFreeSpin) step->pauseFlowTime = 100;  // the next free spin waits for the number
    workflow.addFlow(step);
}

void SlotsBaseGameView::addMegaWinFlow() {
    if (!state().isMegaWin) return;
    addPushFlow(SlotsWorkflowSort::Megawin, [win = state().win] { return create<SlotsMegaWinWidget>(win); });
    addRateFlow();
}

void SlotsBaseGameView::addBigWinFlow() {
    if (!state().isBigWin) return;
    addPushFlow(SlotsWorkflowSort::Bigwin, [win = state().win] { return create<SlotsBigWinWidget>(win); });
    addRateFlow();
}

void SlotsBaseGameView::addJackpotWinFlow(Chips showWin) {
    addPushFlow(SlotsWorkflowSort::LevelJackpot + 1,
                [showWin] { return create<SlotsJackpotWinWidget>(showWin); });
}

void SlotsBaseGameView::addCollectBonusWinFlow(Chips showWin) {
    addPushFlow(SlotsWorkflowSort::LevelJackpot + 1,
                [showWin] { return create<SlotsCollectBonusWinWidget>(showWin); });
}

void SlotsBaseGameView::addFlyWinNumberFlow(const FlyWinNumber& number) {
    workflow.addFlow(create<SlotsFlowFlyNumberItem>(number));
}

// ---- bonus game and free spins ---------------------------------------------------------------------------

void SlotsBaseGameView::addBonusFlow() {
    sound().pauseMusicBackground();
    addBonusElementFlow();
    addBonusGameFlow();
}

void SlotsBaseGameView::addBonusElementFlow() {
    workflow.addFlow(create<SlotsFlowBonusElement>());
}

void SlotsBaseGameView::addBonusGameFlow() {
    workflow.addFlow(create<SlotsFlowBonus>());
}

void SlotsBaseGameView::addScatterFlow() {
    addScatterElementFlow();
    addScatterEffectFlow();
}

void SlotsBaseGameView::addScatterElementFlow() {
    workflow.addFlow(create<SlotsFlowScatterElement>());
}

void SlotsBaseGameView::addScatterEffectFlow() {
    addPushFlow(SlotsWorkflowSort::Scatter, [this] { return createScatterEffectWidget(); });
}

Ref<PushedWidget> SlotsBaseGameView::createScatterEffectWidget() {
    return create<SlotsScatterEffectWidget>();
}

void SlotsBaseGameView::addFreespinStartFlow() {
    if (state().freeSpinType <= 0 || isFreeSpin) return;
    const auto* make = SlotsGameFactory::startPage(machineName_);
    addPushFlow(
        SlotsWorkflowSort::FreeSpinStart, [this, make] { return make ? (*make)(*this) : nullptr; },
        "FreeSpinStart");
}

void SlotsBaseGameView::addCheckfreespinFlow() {
    if (state().freeSpinType <= 0) return;
    addHandlerFlow("checkfreespin", SlotsWorkflowSort::CheckFreespin, [this] { checkFreespin(); });
}

void SlotsBaseGameView::addFreeSpinEndFlow() {
    const auto* make = SlotsGameFactory::endPage(machineName_);
    addPushFlow(
        SlotsWorkflowSort::FreeSpinEnd,
        [this, make] { return make ? (*make)(*this, freeSpinnedCount) : nullptr; }, "FreeSpinEnd");
}

void SlotsBaseGameView::addStopAllWinEffectFlow() {
    addHandlerFlow(
        "StopAllWinEffect", SlotsWorkflowSort::BeforeFreeSpinEnd, [this] { stopAllWinEffect(); }, 2, true);
}

void SlotsBaseGameView::stopAllWinEffect() {
    stopItemWinEffect();
    lineView->hideLine();
    lineView->clearAllElementRect();
}

// ---- end of the presentation -----------------------------------------------------------------------------

void SlotsBaseGameView::addRefreshButtonFlow() {
    // The delay lets the step that queued this one end first.
    addHandlerFlow(
        "RefreshButtons", SlotsWorkflowSort::RefreshButtons, [this] { control->setButtonEnabled(true); },
        0.01);
}

void SlotsBaseGameView::addVideoBonusFlows() {
    const bool isOffered = workflow.getFlowByName("Bankrupt") || workflow.getFlowByName("Hurrah");
    if (!isOffered && !isTournament && !isFreeSpin) workflow.addFlow(create<SlotsFlowShowVideoBonusTips>());
}

void SlotsBaseGameView::addIdleFlow() {
    addHandlerFlow("Idle", SlotsWorkflowSort::Idle, [] { sound().setBackgroundMusicVolume(1); });
}

void SlotsBaseGameView::addAutoSpinFlow() {
    if (isFreeSpin && state().freeSpinCount > 0) {
        double delay = SLOTS_FREE_SPIN_TEST ? 100 : 2;
        if (isShowWinEffect_) delay = 1;
        if (!isJoinRoomSucceed_) delay = 100;  // the room entry shortens it
        workflow.addFlow(create<SlotsFlowDelaySpinItem>("FreeSpin", SlotsWorkflowSort::FreeSpin, delay))
            ->pauseFlow = true;
        return;
    }
    if (isFreeSpin) {
        addHandlerFlow("checkfreespin", SlotsWorkflowSort::CheckFreespin, [this] { checkFreespin(); });
    }
    if (!control->getIsAutoSpin()) return;
    const double delay = isShowWinEffect_ ? 4 : 2;
    workflow.addFlow(create<SlotsFlowDelaySpinItem>("AutoSpin", SlotsWorkflowSort::AutoSpin, delay));
}

void SlotsBaseGameView::addRateFlow() {
    constexpr const char* LAST_SHOWN = "SlotsLastShowRateTimeStamp";
    const host::GameHallChallengeListManager& tasks = host::GameHallChallengeListManager::sharedInstance();
    if (isFreeSpin || isTournament || !tasks.offersRating() || tasks.getIsTaskCompleted(RATE_TASK_ID)) return;

    const std::int64_t last = Engine::get().store().getInt(LAST_SHOWN);
    const bool isDue = last == 0 || host::TimeUtility::diffDay(host::TimeUtility::getTimeStamp(), last) >
                                        edition().daysBetweenRatePrompts();
    if (!isDue || workflow.getFlowByName("RateUs")) return;
    const Chips reward = tasks.getTaskReward(RATE_TASK_ID);
    addPushFlow(
        SlotsWorkflowSort::RateUs, [reward] { return create<SlotsRateWidget>(reward); }, "RateUs");
}

}  // namespace slots
//
