#include "Slots/App/Controller/ResultFlowItem/SlotsFlowHandlerItem.h"

namespace slots {

SlotsFlowHandlerItem::SlotsFlowHandlerItem(const StepOptions& options, std::function<void()> handler)
    : SlotsResultFlowItem(options), flowHandler_(std::move(handler)), closeDelayTime_(options.duration) {}

void SlotsFlowHandlerItem::update(double dt) {
    if (delayTime > 0) {
        delayTime -= dt;
        return;
    }
    closeDelayTime_ -= dt;
    if (const auto handler = std::exchange(flowHandler_, nullptr)) handler();
    if (closeDelayTime_ <= 0) isOver = true;
}

}  // namespace slots
