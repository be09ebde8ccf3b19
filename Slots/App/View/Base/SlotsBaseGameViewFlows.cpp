#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowBonus.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowBonusElement.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowFlyNumberItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowHandlerItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowScatterElement.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowVideoBonusEffect.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowVideoBonusTips.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowShowWinLines.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowWinValueEffect.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/SlotsGameFactory.h"
#include "Slots/App/Controller/SlotsMachineConfig.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Effect/SlotsBigWinWidget.h"
#include "Slots/App/View/Effect/SlotsFiveKindEffectWidget.h"
#include "Slots/App/View/Effect/SlotsJackpotWinWidget.h"
#include "Slots/App/View/Effect/SlotsMegaWinWidget.h"
#include "Slots/App/View/Effect/SlotsScatterEffectWidget.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "host/platform/SoundManager.h"

// The part of SlotsBaseGameView that queues the steps after a spin.

namespace slots {

// The queue orders the steps by their sort keys, not by the order of these calls.
void SlotsBaseGameView::addFlows() {
    addWinLinesFlow();
    addChipsUppingFlow();
    addFiveKindFlow();
    addShowVideoBonusEffectFlow();
    addWinFireFlow();
    addMegaWinFlow();
    addBigWinFlow();
    if (state().hasBonusGame()) addBonusFlow();
    if (state().hasNewFreeSpins()) addScatterFlow();
    addFreespinStartFlow();
    if (state().hasNewFreeSpins()) addCheckFreeSpinFlow();
    addRefreshButtonFlow();
    addShowVideoBonusTipsFlow();
    addIdleFlow();
}

// ---- wins ------------------------------------------------------------------------------------------------

void SlotsBaseGameView::addWinLinesFlow() {
    workflow.addFlow(create<SlotsFlowShowWinLines>());
}

void SlotsBaseGameView::addChipsUppingFlow() {
    if (!isTournament() && !state().isGreatWin()) return;
    workflow.addHandlerFlow({.name = "chipsupping", .sort = SlotsWorkflowSort::ChipsUpping},
                            [this, win = state().win()] { control->chipsUppingAfterSpin(win); });
}

void SlotsBaseGameView::addFiveKindFlow() {
    if (isFreeSpin() || !state().lineResults.isFiveKind()) return;
    workflow.addPushFlow({.delay = 1}, [] { return create<SlotsFiveKindEffectWidget>(); });
}

void SlotsBaseGameView::addWinFireFlow() {
    const Chips win = state().win();
    if (win <= 0) return;
    if (isTournament() || state().isGreatWin()) {
        workflow.addHandlerFlow({.name = "WinFire", .sort = SlotsWorkflowSort::WinFire},
                                [this] { bottomBar->showFireOnWin(); });
        return;
    }
    isShowWinEffect = true;
    workflow.addFlow(
        create<SlotsFlowWinValueEffect>(win, [this, win] { control->chipsUppingAfterSpin(win); }));
}

void SlotsBaseGameView::addMegaWinFlow() {
    if (!state().result().isMegaWin) return;
    workflow.addPushFlow({.sort = SlotsWorkflowSort::Megawin},
                         [win = state().win()] { return create<SlotsMegaWinWidget>(win); });
    popups->addRateFlow();
}

void SlotsBaseGameView::addBigWinFlow() {
    if (!state().result().isBigWin) return;
    workflow.addPushFlow({.sort = SlotsWorkflowSort::Bigwin},
                         [win = state().win()] { return create<SlotsBigWinWidget>(win); });
    popups->addRateFlow();
}

void SlotsBaseGameView::addJackpotWinFlow(Chips showWin) {
    workflow.addPushFlow({.sort = SlotsWorkflowSort::LevelJackpot + 1},
                         [showWin] { return create<SlotsJackpotWinWidget>(showWin); });
}

void SlotsBaseGameView::addCollectBonusWinFlow(Chips showWin) {
    workflow.addPushFlow({.sort = SlotsWorkflowSort::LevelJackpot + 1},
                         [showWin] { return create<SlotsCollectBonusWinWidget>(showWin); });
}

void SlotsBaseGameView::showWinNumberFly() {
    workflow.addFlyWinNumberFlow({.chips = state().win(), .delay = 0.5});
}

// ---- bonus game and free spins ---------------------------------------------------------------------------

void SlotsBaseGameView::addBonusFlow() {
    addBonusElementFlow();
    addBonusGameFlow();
    workflow.getFlowByName(SlotsStep::BonusGame)->soundHandle = resources().overrideMusic("");
}

void SlotsBaseGameView::addBonusElementFlow() {
    workflow.addFlow(create<SlotsFlowBonusElement>(config().bonusShowTime));
}

void SlotsBaseGameView::addBonusGameFlow() {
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
    const bool hasOwn = Engine::get().files().exists(machineResource("Spine/skeleton.json"));
    return hasOwn ? create<SlotsScatterEffectWidget>() : nullptr;
}

// Shows the start page only if the player hasn't chosen their free spins yet.
void SlotsBaseGameView::addFreespinStartFlow() {
    if (state().hasNewFreeSpins() && !isFreeSpin() && state().freeSpins()->choice == 0) addStartPageFlow();
}

void SlotsBaseGameView::addStartPageFlow() {
    pushStartPage();
}

Ref<SlotsFlowPushEffectItem> SlotsBaseGameView::pushStartPage() {
    const auto* make = SlotsGameFactory::startPage();
    return workflow.addPushFlow({.name = SlotsStep::FreeSpinStart, .sort = SlotsWorkflowSort::FreeSpinStart},
                                [this, make] { return make ? (*make)(*this) : nullptr; });
}

void SlotsBaseGameView::addCheckFreeSpinFlow() {
    workflow.addHandlerFlow({.name = SlotsStep::CheckFreespin, .sort = SlotsWorkflowSort::CheckFreespin},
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
    lineView->hideLine();
}

void SlotsBaseGameView::stopItemWinEffect() {
    workflow.removeFlowsByName(SlotsStep::ShowWinLines);
    spinItemsView->stopAllAnimations();
}

// ---- end of the presentation -----------------------------------------------------------------------------

void SlotsBaseGameView::addRefreshButtonFlow() {
    // Uses a short delay, so that the step that queued this one ends first.
    workflow.addHandlerFlow(
        {.name = "RefreshButtons", .sort = SlotsWorkflowSort::RefreshButtons, .delay = 0.01}, [this] {
            const auto& series = state().freeSpins();
            if (!series || !series->isOnScreen()) bottomBar->setButtonEnabled(true);
        });
}

void SlotsBaseGameView::addShowVideoBonusEffectFlow() {
    if (state().result().isVideoBonus) workflow.addFlow(create<SlotsFlowShowVideoBonusEffect>());
}

void SlotsBaseGameView::addShowVideoBonusTipsFlow() {
    if (!isTournament() && !isFreeSpin()) workflow.addFlow(create<SlotsFlowShowVideoBonusTips>());
}

void SlotsBaseGameView::addIdleFlow() {
    const auto idle = workflow.addFlow(
        create<SlotsFlowHandlerItem>(StepOptions{.name = "Idle", .sort = SlotsWorkflowSort::Idle}, nullptr));
    if (state().win() > 0)
        idle->soundHandle = host::SoundManager::sharedInstance().duckMusic(BACKGROUND_VOLUME);
}

}  // namespace slots
