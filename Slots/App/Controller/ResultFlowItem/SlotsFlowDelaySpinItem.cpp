#include "Slots/App/Controller/ResultFlowItem/SlotsFlowDelaySpinItem.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Public/BottomBar.h"
#include "engine/WindowVisibility.h"

namespace slots {

SlotsFlowDelaySpinItem::SlotsFlowDelaySpinItem(const StepPlan& plan) {
    name = plan.name;
    flowSort = plan.sort;
    pauseFlow = plan.isBlocking;
    delayTime = plan.delay;
}

void SlotsFlowDelaySpinItem::update(double dt) {
    if (!isSeen()) return;  // nothing is played behind the player's back
    delayTime -= dt;
    if (delayTime <= 0) doAutoSpin();
}

void SlotsFlowDelaySpinItem::doAutoSpin() {
    isOver = true;
    Engine::get().keepScreenLit();
    delegate->bottomBar->startSpin();
}

}  // namespace slots
