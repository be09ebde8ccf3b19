#include "Slots/App/View/Panda/SlotsPandaGameView.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/StateAs.h"
#include "Slots/App/View/Panda/SlotsFlowPandaFeature.h"
#include "Slots/App/View/Panda/SlotsPandaSpinItemsWidget.h"
#include "Slots/App/View/Panda/SlotsPandaStateManager.h"
#include "Slots/App/View/Panda/SlotsPandaTipBar.h"
#include "Slots/App/View/Public/BottomBar.h"

namespace slots {
namespace {
const bool registered = GameViews::all().add<SlotsPandaGameView>("SlotsPandaGameView");
}

SlotsPandaStateManager& SlotsPandaGameView::pandaState() {
    return stateAs<SlotsPandaStateManager>();
}

SlotsPandaSpinItemsWidget& SlotsPandaGameView::reels() const {
    return static_cast<SlotsPandaSpinItemsWidget&>(*spinItemsView);
}

void SlotsPandaGameView::loadBg() {
    SlotsBaseGameView::loadBg();
    tipBar = add(create<SlotsPandaTipBar>(), SlotsWidgetZIndex::GambleGameBtn);
    tipBar->setVisible(false);
}

Ref<SlotsSpinItemsWidget> SlotsPandaGameView::createSpinItemsView() {
    return create<SlotsPandaSpinItemsWidget>(*this);
}

// ---- after a spin ----------------------------------------------------------------------------------------

void SlotsPandaGameView::spinCompleted(bool isTimeout) {
    const bool showsAllLines = isFreeSpin() || bottomBar->getIsAutoSpin();
    SlotsBaseGameView::spinCompleted(isTimeout);
    if (isTimeout) return;
    if (showsAllLines) reels().showWinningWilds();
    if (!isFreeSpin() && state().result().scatterWin > 0) reels().showScatterAnimation();
}

// Adds the steps for a complete word: the letters gather, a celebration follows, and the hidden symbols
// return.
void SlotsPandaGameView::addScatterFlow() {
    workflow.addFlow(create<SlotsFlowPandaFeature>([this] { reels().hideItemsForFeature(); },
                                                   [this] { reels().ImpactItemsForFeature(); }));
    addScatterEffectFlow();
    workflow.addHandlerFlow({.name = "ResetItems", .sort = SlotsWorkflowSort::Scatter + 10}, [this] {
        reels().resetAllItems();
        // Updates the bar, as the free spins may have more wild symbols now.
        if (tipBar->visible()) showWildSymbols();
    });
}

// ---- free spins ------------------------------------------------------------------------------------------

void SlotsPandaGameView::changeFreeSpinBg(bool isFreeSpinLook) {
    SlotsBaseGameView::changeFreeSpinBg(isFreeSpinLook);
    if (isFreeSpinLook) return showWildSymbols();
    pandaState().wildSymbols.clear();
    tipBar->setVisible(false);
}

void SlotsPandaGameView::showWildSymbols() {
    pandaState().collectWildSymbols();
    tipBar->show(pandaState().wildSymbols);
}

}  // namespace slots
