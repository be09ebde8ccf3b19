#include "Slots/App/Controller/SpinFlowItem/SlotsPreSpinFlowItem.h"

#include <algorithm>

#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {
namespace {
constexpr double LIFT_TIME = 0.15;
constexpr double LIFT_SPEED = 200;
constexpr double FINAL_SPEED = 1500;
constexpr double ACCELERATION = 2500;
}  // namespace

SlotsPreSpinFlowItem::SlotsPreSpinFlowItem() {
    flowSort = SlotsSpinWorkflowSort::PreSpin;
    pauseFlow = false;
    delayTime = LIFT_TIME;
    name = "preSpin";
}

void SlotsPreSpinFlowItem::update(double dt) {
    const double forward = isMoveUp ? 1 : -1;
    delayTime -= dt;
    if (delayTime > 0) {
        itemsMove(static_cast<float>(-forward * LIFT_SPEED * dt));
    } else if (spinSpeed_ < FINAL_SPEED) {
        spinSpeed_ = std::min(spinSpeed_ + ACCELERATION * dt, FINAL_SPEED);
        itemsMove(static_cast<float>(forward * spinSpeed_ * dt));
    } else {
        finish();
    }
}

void SlotsPreSpinFlowItem::finish() {
    isOver = true;
    if (column_.number != delegate->spinningCount) return;
    delegate->addTimeoutItems(delegate->spinningCount);
    delegate->prespinCompleted();
}

}  // namespace slots
