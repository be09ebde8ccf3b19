#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"

#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

SlotsFlowPushEffectItem::SlotsFlowPushEffectItem(const StepPlan& plan,
                                                 std::function<Ref<PushedWidget>()> make)
    : make_(std::move(make)) {
    name = plan.name;
    flowSort = plan.sort;
    delayTime = plan.delay;
}

void SlotsFlowPushEffectItem::update(double dt) {
    if (isShowing_) {
        if (const auto widget = effectWidget; widget && widget->running()) widget->tick(dt);
        return;
    }
    delayTime -= dt;
    if (delayTime <= 0) pushEffect();
}

void SlotsFlowPushEffectItem::pushEffect() {
    isShowing_ = true;
    effectWidget = make_();
    Node* place = parent.lock().get();
    if (!place) place = delegate;
    if (!effectWidget || !place) {
        pauseFlow = false;  // nothing to wait for
        popEffect();
        return;
    }
    effectWidget->flowItem = std::static_pointer_cast<SlotsFlowPushEffectItem>(shared_from_this());
    effectWidget->setPosition(position);
    place->add(effectWidget, zOrder);
}

// The widget stays for the rest of this tick: the next step begins in the next one, and the machine would
// flash up between two pages.
void SlotsFlowPushEffectItem::popEffect() {
    if (const auto widget = std::exchange(effectWidget, nullptr))
        Engine::get().director().defer([widget] { widget->remove(); });
    cleanup();
}

void SlotsFlowPushEffectItem::cleanup() {
    isOver = true;
    isShowing_ = false;
    if (const auto widget = std::exchange(effectWidget, nullptr)) widget->remove();
}

}  // namespace slots
