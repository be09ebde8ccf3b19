/*
 * Switches the machine's screen between normal play and free spins and queues the extra steps
 * after a spin. spinCompleted lets the base class work first, then adds the letters bonus, counts
 * a retrigger and, once no free spins are left, queues a waiting series. These steps run later
 * from the workflow, ordered by their sort values, so their handlers read the state of that time.
 * The wild and its multiplier belong to the reels widget; this class only tells it when to show
 * and remove them.
 */
#include "Slots/App/View/Camille/SlotsCamilleGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowScatterElement.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Camille/SlotsCamilleFeatureBonusView.h"
#include "Slots/App/View/Camille/SlotsCamilleRetriggerView.h"
#include "Slots/App/View/Camille/SlotsCamilleSelectBonusFlow.h"
#include "Slots/App/View/Camille/SlotsCamilleSpinItemsWidget.h"
#include "Slots/App/View/Camille/SlotsCamilleStateManager.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsCamilleGameView>("SlotsCamilleGameView");

constexpr double SCATTER_ANIMATION_SECONDS = 5;
constexpr double WILD_ANIMATION_SECONDS = 2.3;  // before the letters cover the wild

const std::vector<int>& letters() {
    return stateAs<SlotsCamilleStateManager>().featureBonusList;
}

}  // namespace

// ---- screen ----------------------------------------------------------------------------------------------

void SlotsCamilleGameView::loadBg() {
    SlotsBaseGameView::loadBg();
    // Remembered before changeBg first moves the frame. The position for free spins is computed
    // from this value each time, so the offset can't add up over several series.
    framePosition_ = tableFg->position();
}

Ref<SlotsSpinItemsWidget> SlotsCamilleGameView::createSpinItemsView() {
    return create<SlotsCamilleSpinItemsWidget>(*this);
}

SlotsCamilleSpinItemsWidget& SlotsCamilleGameView::reels() const {
    // The cast relies on createSpinItemsView: an override must return a
    // SlotsCamilleSpinItemsWidget or a class derived from it.
    return static_cast<SlotsCamilleSpinItemsWidget&>(*spinItemsView);
}

Point SlotsCamilleGameView::freeSpinFramePosition() const {
    return framePosition_ + Point{0, freeSpinFrame().offsetY};
}

void SlotsCamilleGameView::changeFreeSpinBg(bool isFreeSpin) {
    SlotsBaseGameView::changeFreeSpinBg(isFreeSpin);
    changeBg(isFreeSpin);
    if (isFreeSpin && titles_.empty())
        // Loads the titles only now, as the frame gets its size from the picture for free spins.
        titles_.loadFeatureMultiple(*tableFg, freeSpinFrame());
}

void SlotsCamilleGameView::changeBg(bool isFreeSpin) {
    loadPicture(tableBg, "Slots_background1", isFreeSpin);
    loadPicture(tableFg, "Slots_bg2", isFreeSpin);
    loadPicture(tableLineBg, "Slots_bg2_2", isFreeSpin);
    tableFg->setPosition(isFreeSpin ? freeSpinFramePosition() : framePosition_);
}

// ---- steps after a spin ----------------------------------------------------------------------------------

void SlotsCamilleGameView::spinCompleted(bool isTimeout) {
    SlotsBaseGameView::spinCompleted(isTimeout);
    // After a timeout there is no new result from which to read letters or free spins.
    if (!isTimeout) {
        addLetterFlow();
        if (isFreeSpin() && state().hasNewFreeSpins()) countRetrigger(state().result().freeSpinNumber);
    }
    // Starts the next series of free spins. This also works after a lost response, as the client has counted
    // the pending series itself.
    if (isFreeSpin() && state().freeSpinCount() == 0 && state().retriggerCount() > 0) startNextSeries();
}

void SlotsCamilleGameView::addLetterFlow() {
    // Fewer than eight values mean no bonus. The check also ensures that front() exists and that
    // each letter has a value.
    if (letters().size() < SlotsCamilleFeatureBonusView::CARDS) return;
    addFeatureWildFlow();
    showBonusSelectView();
}

void SlotsCamilleGameView::addFeatureWildFlow() {
    // Sorted after the win lines and one place before the letters page, which waits until this
    // animation has played.
    workflow.addHandlerFlow({.name = "CamilleFeatureWild", .sort = SlotsWorkflowSort::ShowWinLines + 1},
                            [this] { reels().showFeatureSpriteAnimation(); });
}

void SlotsCamilleGameView::showBonusSelectView() {
    // The first value is the multiplier of the chosen letter and is copied now. The whole list is
    // read when the page opens, so it must still be in the state then.
    workflow.addFlow(create<SlotsCamilleSelectBonusFlow>(
        WILD_ANIMATION_SECONDS, letters().front(),
        [this](std::function<void()> onPicked) { return createLetterPage(letters(), std::move(onPicked)); }));
}

Ref<Node> SlotsCamilleGameView::createLetterPage(std::vector<int> values, std::function<void()> onPicked) {
    return create<SlotsCamilleFeatureBonusView>(std::move(values), std::move(onPicked));
}

void SlotsCamilleGameView::stopItemWinEffect() {
    SlotsBaseGameView::stopItemWinEffect();
    // The multiplier belongs to the win just shown, so it goes with the other win effects while
    // the wild stays.
    reels().removeFeatureBonus();
}

void SlotsCamilleGameView::addScatterFlow() {
    workflow.addFlow(create<SlotsFlowScatterElement>(SCATTER_ANIMATION_SECONDS));
}

// ---- series of free spins --------------------------------------------------------------------------------

void SlotsCamilleGameView::countRetrigger(int freeSpins) {
    state().addRetriggers(1);
    // Kept for startNextSeries, which may run many spins later, when the result no longer holds
    // this number.
    retriggerFreeSpinNumber_ = freeSpins;
    showRetriggerView();
}

void SlotsCamilleGameView::showRetriggerView() {
    workflow.addPushFlow({.sort = SlotsWorkflowSort::Scatter},
                         [] { return create<SlotsCamilleRetriggerView>(); });
}

// Starts the next series of free spins. The placed wild stays until its last win has been counted.
void SlotsCamilleGameView::startNextSeries() {
    // The reels ignore a new wild while the old one is present, so without this step the next
    // series would keep the wild on its former cell.
    workflow.addHandlerFlow({.name = "CleanWild", .sort = SlotsWorkflowSort::FreeSpinStart - 1},
                            [this] { cleanWild(); });
    addStartPageFlow();
    // Takes back one count from countRetrigger. With two retriggers waiting, one is left and
    // starts another series when this one ends.
    state().addRetriggers(-1);
    state().checkFreespinInResult(retriggerFreeSpinNumber_);
}

void SlotsCamilleGameView::addStartPageFlow() {
    // One below the bottom bar, so the bar stays visible over the page.
    pushStartPage()->zOrder = SlotsWidgetZIndex::BottomBar - 1;
}

void SlotsCamilleGameView::freeSpinCompleted() {
    SlotsBaseGameView::freeSpinCompleted();
    cleanWild();
}

void SlotsCamilleGameView::cleanWild() {
    titles_.hide();
    reels().removeWildView();
}

}  // namespace slots
