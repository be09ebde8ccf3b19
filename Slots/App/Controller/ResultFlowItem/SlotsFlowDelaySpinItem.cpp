#include "Slots/App/Controller/ResultFlowItem/SlotsFlowDelaySpinItem.h"

#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"
#include "Slots/App/View/Base/SlotsFever.h"
#include "Slots/App/View/Public/BottomBar.h"

namespace slots {

SlotsFlowDelaySpinItem::SlotsFlowDelaySpinItem(const StepPlan& plan) {
    name = plan.name;
    flowSort = plan.sort;
    pauseFlow = plan.isBlocking;
    delayTime = plan.delay;
}

void SlotsFlowDelaySpinItem::update(double dt) {
    const bool wasFar = delayTime > SlotsFever::GATHERING;
    delayTime -= dt;
    if (wasFar && delayTime <= SlotsFever::GATHERING && name == SlotsStep::FreeSpin)
        SlotsFever::of(*delegate).announceSpin();
    if (delayTime > 0) return;
    isOver = true;
    delegate->bottomBar->startSpin();
}

}  // namespace slots
