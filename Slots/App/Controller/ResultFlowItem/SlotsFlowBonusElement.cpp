#include "Slots/App/Controller/ResultFlowItem/SlotsFlowBonusElement.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

SlotsFlowBonusElement::SlotsFlowBonusElement(double showTime) {
    name = "BonusElement";
    flowSort = SlotsWorkflowSort::BonusElement;
    delayTime = showTime;
}

void SlotsFlowBonusElement::update(double dt) {
    if (!std::exchange(isShowing_, true)) delegate->spinItemsView->showBonusAnimation();
    delayTime -= dt;
    if (delayTime > 0) return;
    delegate->spinItemsView->stopAllAnimations();
    isOver = true;
}

}  // namespace slots
