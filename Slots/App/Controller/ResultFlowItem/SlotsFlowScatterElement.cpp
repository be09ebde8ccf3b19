#include "Slots/App/Controller/ResultFlowItem/SlotsFlowScatterElement.h"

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
        delegate->muteMusicUntilFreeSpins();
        delegate->spinItemsView->showScatterAnimation();
    }
    showTime_ -= dt;
    if (showTime_ <= 0) isOver = true;
}

}  // namespace slots
