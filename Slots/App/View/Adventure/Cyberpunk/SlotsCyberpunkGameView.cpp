#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowEnterRoomAnimation.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"
#include "Slots/App/Controller/ResultFlowItem/SlotsFlowScatterElement.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkFreeSpinEffectView.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkFreeSpinEnterView.h"
#include "Slots/App/View/Adventure/Cyberpunk/SlotsCyberpunkSpinItemsWidget.h"
#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"
#include "Slots/App/View/Adventure/SlotsRoomCollectBonus.h"
#include "Slots/App/View/Base/SlotsLineContainer.h"
#include "Slots/App/View/Effect/ShakeVertically.h"
#include "Slots/App/View/Public/PlayerPanel.h"
#include "Slots/App/View/Public/SlotsLineBoxes.h"
#include "engine/skeleton/Skeleton.h"

namespace slots {
namespace {

const bool registered = GameViews::all().add<SlotsCyberpunkGameView>("SlotsCyberpunkGameView");

SlotsCyberpunkSpinItemsWidget& cyberpunkReels(SlotsAdventureSpinItemsWidget& reels) {
    return static_cast<SlotsCyberpunkSpinItemsWidget&>(reels);
}

}  // namespace

Ref<SlotsSpinItemsWidget> SlotsCyberpunkGameView::createSpinItemsView() {
    return create<SlotsCyberpunkSpinItemsWidget>(*this);
}

void SlotsCyberpunkGameView::showEnterRoomAnimation(const Ref<SlotsFlowEnterRoomAnimation>& step) {
    step->endFlow();
}

std::string SlotsCyberpunkGameView::freeSpinMusic() const {
    return "SlotsAudio_spin";
}

// Adds the animation of the scatters and the dragons' duel. Free spins won during free spins only raise the
// number of free spins.
void SlotsCyberpunkGameView::addScatterFlow() {
    constexpr double SCATTER_ANIMATION_SECONDS = 3;
    if (isFreeSpin()) return;
    workflow.addFlow(create<SlotsFlowScatterElement>(SCATTER_ANIMATION_SECONDS));
    workflow.addPushFlow({.sort = SlotsWorkflowSort::ScatterStart}, [this] { return createDuelPage(); });
    addWinnerFlow();
}

// ---- the dragons -----------------------------------------------------------------------------------------

Ref<SlotsAdventureFreeSpinEffectView> SlotsCyberpunkGameView::createDragonShow(DragonShow show) {
    return create<SlotsCyberpunkFreeSpinEffectView>(*this, show);
}

Ref<PushedWidget> SlotsCyberpunkGameView::createDuelPage() {
    return create<SlotsCyberpunkFreeSpinEnterView>();
}

void SlotsCyberpunkGameView::hideItemsToTop() {
    SlotsAdventureGameView::hideItemsToTop();
    shakeMainWidget(2);
}

void SlotsCyberpunkGameView::startFlight(DragonShow show) {
    SlotsAdventureGameView::startFlight(show);
    if (show == DragonShow::BlueDragonFreeze) playBackgroundAnimation();
}

void SlotsCyberpunkGameView::playBackgroundAnimation() {
    if (electricEffect_) return;
    const auto effect = spinItemsView->add(create<Skeleton>(machineResource("Spine/skeleton")),
                                           SlotsWidgetZIndex::PushWidget);
    effect->setScale(1.1F);
    effect->setPosition(spinItemsView->toLocal(screenSize().center() - Point{0, 50}));
    effect->play("animation5");
    electricEffect_ = effect;
}

void SlotsCyberpunkGameView::hideItemsByBlue() {
    changeTableBackground(SlotsAdventureStateManager::BlueDragon);
    cyberpunkReels(reels()).burnItemsByBlue();
}

void SlotsCyberpunkGameView::featureEffectCompleted() {
    SlotsAdventureGameView::featureEffectCompleted();
    if (const auto effect = std::exchange(electricEffect_, nullptr)) effect->remove();
}

// Shakes everything except the bars. Shakes the children of the reels' layer instead of the layer itself.
void SlotsCyberpunkGameView::shakeMainWidget(int count) {
    visibleBackground().run(shakeVertically(count));
    std::vector<Ref<Node>> shaken{tableBg,  tableFg,       tableLineBg, featureEffectLayer,
                                  lineView, spinItemsView, lineBoxes,   playerView};
    shaken.insert(shaken.end(), lineBoxes->numbers().begin(), lineBoxes->numbers().end());
    for (const auto& part : shaken)
        if (part) part->run(shakeVertically(count));  // themed worlds have no seats
}

}  // namespace slots
