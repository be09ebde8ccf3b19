/*
 * Turns the last result into steps on the game view's workflow. add() offers the result to each
 * private method, which checks celebration(), the win, the tournament and the symbol animation
 * before it queues anything. Sort values place the page, the counting and the fire in turn. Room
 * jackpot and collect bonus pages are queued separately, and the jackpot page also shortens the
 * wait of a counting step queued earlier.
 */
#include "Slots/App/View/Base/SlotsWinSteps.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowFlyNumberItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowWinValueEffect.h"
#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Effect/SlotsBigWinWidget.h"
#include "Slots/App/View/Effect/SlotsFiveKindEffectWidget.h"
#include "Slots/App/View/Effect/SlotsJackpotWinWidget.h"
#include "Slots/App/View/Effect/SlotsMegaWinWidget.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "Slots/App/View/Public/SlotsPlayerPopups.h"
#include "Slots/App/View/Public/TopBar.h"

namespace slots {
namespace {

using Celebration = SlotsBaseGameView::Celebration;

constexpr double WINNERS_ARE_SEEN = 1;  // before a page covers them
// Also the key by which addJackpotWinFlow finds the counting step again.
constexpr const char* COUNTING = "chipsupping";

}  // namespace

// celebration() yields one value, so at most one of the five-kind, mega and big win pages is
// queued.
void SlotsWinSteps::add() {
    addChipsUppingFlow();
    addFiveKindFlow();
    addWinFireFlow();
    addMegaWinFlow();
    addBigWinFlow();
}

// Counters follow the show: a win with a page of its own reaches them when the page has closed.
void SlotsWinSteps::addChipsUppingFlow() {
    constexpr double JACKPOT_IS_ANNOUNCED = 5;  // at the latest; its page ends the wait
    const Celebration page = delegate_.celebration();
    const bool hasPage = page >= Celebration::Big;
    // Without a page, only a tournament win with no symbol animation is counted here. Otherwise
    // addWinFireFlow hands the counting to its number effect; after a symbol animation it queues
    // nothing either.
    if (!hasPage && (!delegate_.isTournament() || delegate_.hasRunAnimation())) return;
    const bool isJackpot = page == Celebration::Jackpot;
    // Bigwin + 2 falls between the big win page at Bigwin and the fire at Bigwin + 3. The win is
    // copied now, so the step does not depend on the state at the time it runs.
    delegate_.workflow.addHandlerFlow(
        {.name = COUNTING,
         .sort = hasPage ? SlotsWorkflowSort::Bigwin + 2 : SlotsWorkflowSort::ChipsUpping,
         .delay = isJackpot ? JACKPOT_IS_ANNOUNCED : 0,
         .isBlocking = isJackpot},
        [this, win = state().win()] { delegate_.control->chipsUppingAfterSpin(win); });
}

void SlotsWinSteps::flyWinOutOfAnimation() {
    // From Big upwards the counting is already queued by addChipsUppingFlow, so no number flies.
    if (delegate_.celebration() < Celebration::Big)
        delegate_.workflow.addFlyWinNumberFlow({.chips = state().win(), .delay = 0.5});
}

void SlotsWinSteps::addFiveKindFlow() {
    if (delegate_.celebration() != Celebration::FiveKind) return;
    // The lambda creates the page when the workflow calls it, not while the steps are being
    // queued.
    delegate_.workflow.addPushFlow({.delay = fiveKindDelay},
                                   [] { return create<SlotsFiveKindEffectWidget>(); });
}

void SlotsWinSteps::addWinFireFlow() {
    const bool hasPage = delegate_.celebration() >= Celebration::Big;
    // A page gets its fire even after a symbol animation; without a page, that animation rules it
    // out.
    if (state().win() <= 0 || (delegate_.hasRunAnimation() && !hasPage)) return;
    if (delegate_.isTournament() || hasPage) {
        // After the counting, which a jackpot keeps waiting.
        const int sort = hasPage ? SlotsWorkflowSort::Bigwin + 3 : SlotsWorkflowSort::WinFire;
        delegate_.workflow.addHandlerFlow({.name = "WinFire", .sort = sort},
                                          [this] { delegate_.bottomBar->showFireOnWin(); });
        return;
    }
    isShowWinEffect = true;
    // The effect receives the counting as its callback. This is the case in which
    // addChipsUppingFlow queued none, so the win is not counted twice.
    delegate_.workflow.addFlow(create<SlotsFlowWinValueEffect>(
        state().win(), delegate_.isFreeSpin(),
        [this, win = state().win()] { delegate_.control->chipsUppingAfterSpin(win); }));
}

void SlotsWinSteps::addMegaWinFlow() {
    if (delegate_.celebration() != Celebration::Mega) return;
    delegate_.workflow.addPushFlow({.sort = SlotsWorkflowSort::Megawin, .delay = WINNERS_ARE_SEEN},
                                   [win = state().win()] { return create<SlotsMegaWinWidget>(win); });
    if (asksForRating) delegate_.popups->addRateFlow();
}

void SlotsWinSteps::addBigWinFlow() {
    if (delegate_.celebration() != Celebration::Big) return;
    // Moving this sort value also means checking the offsets + 2 and + 3 that the counting and the
    // fire build on it.
    delegate_.workflow.addPushFlow({.sort = SlotsWorkflowSort::Bigwin, .delay = WINNERS_ARE_SEEN},
                                   [win = state().win()] { return create<SlotsBigWinWidget>(win); });
    if (asksForRating) delegate_.popups->addRateFlow();
}

void SlotsWinSteps::addJackpotWinFlow(Chips showWin) {
    delegate_.workflow.addPushFlow({.sort = SlotsWorkflowSort::LevelJackpot + 1},
                                   [showWin] { return create<SlotsJackpotWinWidget>(showWin); });
    // The page is in the queue now, so the counting need not sit out its 5 seconds. There may be
    // no such step, hence the check.
    if (const auto counting = delegate_.workflow.getFlowByName(COUNTING)) counting->delayTime = 0;
}

void SlotsWinSteps::addCollectBonusWinFlow(Chips showWin) {
    delegate_.workflow.addPushFlow({.sort = SlotsWorkflowSort::LevelJackpot + 1},
                                   [showWin] { return create<SlotsCollectBonusWinWidget>(showWin); });
    // Sorted one after the page, so chips are held back until the page's turn is over.
    delegate_.workflow.addHandlerFlow(
        {.name = "CollectBonusPaid", .sort = SlotsWorkflowSort::LevelJackpot + 2},
        [this] { delegate_.topBar->chips->pauseAddingChips = false; });
}

}  // namespace slots
