#include "Slots/App/Controller/ResultFlowItem/SlotsFlowHandlerItem.h"

namespace slots {

SlotsFlowHandlerItem::SlotsFlowHandlerItem(std::string stepName, int sort, std::function<void()> handler)
    : flowHandler_(std::move(handler)) {
    name = std::move(stepName);
    flowSort = sort;
    pauseFlow = false;
    delayTime = 0;
}

void SlotsFlowHandlerItem::update(double dt) {
    if (delayTime > 0) {
        delayTime -= dt;
        return;
    }
    closeDelayTime -= dt;
    if (!std::exchange(hasDone_, true) && flowHandler_) flowHandler_();
    if (closeDelayTime <= 0) isOver = true;
}

}  // namespace slots
