#include "Slots/App/View/Base/PushedWidget.h"

#include "Slots/App/Controller/ResultFlowItem/SlotsFlowPushEffectItem.h"

namespace slots {

void PushedWidget::close() {
    if (auto step = flowItem.lock()) {
        step->popEffect();
    } else {
        remove();
    }
}

SlotsBaseGameView* PushedWidget::gameView() const {
    const auto step = flowItem.lock();
    return step ? step->delegate : nullptr;
}

}  // namespace slots
