#include "Slots/App/Controller/ResultFlowItem/SlotsFlowDelaySpinItem.h"

#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"

namespace slots {

SlotsFlowDelaySpinItem::SlotsFlowDelaySpinItem(const StepPlan& plan) {
    name = plan.name;
    flowSort = plan.sort;
    pauseFlow = plan.isBlocking;
    delayTime = plan.delay;
}

void SlotsFlowDelaySpinItem::update(double dt) {
    delayTime -= dt;
    if (delayTime > 0) return;
    isOver = true;
    delegate->bottomBar->startSpin();
}

}  // namespace slots
