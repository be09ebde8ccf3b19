#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

SlotsFlowPushEffectItem::SlotsFlowPushEffectItem(const StepOptions& options,
                                                 std::function<Ref<PushedWidget>()> make)
    : SlotsResultFlowItem(options), createWidget_(std::move(make)) {
    pauseFlow = true;
}

void SlotsFlowPushEffectItem::start() {
    effectWidget = createWidget_();
    Node* container = parent.lock().get();
    if (!container) container = delegate;
    if (!effectWidget || !container) {
        pauseFlow = false;  // no widget to wait for
        popEffect();
        return;
    }
    effectWidget->flowItem = std::static_pointer_cast<SlotsFlowPushEffectItem>(shared_from_this());
    effectWidget->setPosition(position);
    container->add(effectWidget, zOrder);
}

// Removes the widget only at the next tick, when the next step begins, or the machine would be visible for a
// moment between two pages. Until then only the widget's parent owns it, so it is also removed with its
// parent.
void SlotsFlowPushEffectItem::popEffect() {
    isOver = true;
    const auto widget = std::exchange(effectWidget, nullptr);
    if (!widget) return;
    closedWidget_ = widget;
    Engine::get().director().defer(guarded(widget.get(), [](PushedWidget& page) { page.remove(); }));
}

void SlotsFlowPushEffectItem::onDequeued() {
    if (const auto widget = closedWidget_.lock()) widget->remove();
}

void SlotsFlowPushEffectItem::cleanup() {
    popEffect();
    onDequeued();
}

}  // namespace slots
