#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowItem.h"

#include "Slots/App/SlotsConfig.h"

namespace slots {

SlotsSpinTimeOutFlowItem::SlotsSpinTimeOutFlowItem() {
    flowSort = SlotsSpinWorkflowSort::SpinColumnBase;
    pauseFlow = false;
    delayTime = SPIN_TIME_OUT;
    name = SlotsStep::SpinForTimeOut;
}

void SlotsSpinTimeOutFlowItem::update(double dt) {
    delayTime -= dt;
    if (delayTime > 0) {
        if (m_spinSpeed > 0) itemsMove(static_cast<float>((isMoveUp ? m_spinSpeed : -m_spinSpeed) * dt));
        return;
    }
    isOver = true;
    moveToDefaultPosition();
}

}  // namespace slots
