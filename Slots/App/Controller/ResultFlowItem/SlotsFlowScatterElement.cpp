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
    SlotsResultFlowItem::update(dt);
    if (delayTime > 0) return;
    showTime_ -= dt;
    if (showTime_ <= 0) isOver = true;
}

void SlotsFlowScatterElement::start() {
    delegate->muteMusicUntilFreeSpins();
    delegate->spinItemsView->showScatterAnimation();
}

}  // namespace slots
