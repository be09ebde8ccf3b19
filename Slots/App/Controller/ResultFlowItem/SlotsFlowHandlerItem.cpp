#include "Slots/App/Controller/ResultFlowItem/SlotsFlowHandlerItem.h"

namespace slots {

SlotsFlowHandlerItem::SlotsFlowHandlerItem(const StepOptions& plan, std::function<void()> handler)
    : flowHandler_(std::move(handler)), closeDelayTime_(plan.duration) {
    name = plan.name;
    flowSort = plan.sort;
    pauseFlow = plan.isBlocking;
    delayTime = plan.delay;
}

void SlotsFlowHandlerItem::update(double dt) {
    if (delayTime > 0) {
        delayTime -= dt;
        return;
    }
    closeDelayTime_ -= dt;
    if (!std::exchange(hasCalled_, true) && flowHandler_) flowHandler_();
    if (closeDelayTime_ <= 0) isOver = true;
}

}  // namespace slots
