#include "Slots/App/Controller/ResultFlowItem/SlotsFlowScatterElement.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsResourceManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

SlotsFlowScatterElement::SlotsFlowScatterElement(double showTime) : showTime_(showTime) {
    name = "ScatterElement";
    flowSort = SlotsWorkflowSort::ScatterElement;
    delayTime = 0;
}

void SlotsFlowScatterElement::update(double dt) {
    delayTime -= dt;
    if (delayTime > 0) return;
    if (!std::exchange(isShowing_, true)) {
        const bool isNewSeries = !delegate->isFreeSpin() && app().stateManager->hasNewFreeSpins();
        if (isNewSeries) resources().stopMusicBackground();
        delegate->spinItemsView->showScatterAnimation();
    }
    showTime_ -= dt;
    if (showTime_ <= 0) isOver = true;
}

}  // namespace slots
