#include "Slots/App/Controller/ResultFlowItem/SlotsFlowDelaySpinItem.h"

#include "Slots/App/Controller/SlotsControl.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

SlotsFlowDelaySpinItem::SlotsFlowDelaySpinItem(std::string stepName, int sort, double delay) {
    name = std::move(stepName);
    flowSort = sort;
    pauseFlow = false;
    delayTime = delay;
}

void SlotsFlowDelaySpinItem::update(double dt) {
    delayTime -= dt;
    if (delayTime > 0) return;
    isOver = true;
    delegate->control->startSpin();
}

}  // namespace slots
