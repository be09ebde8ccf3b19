#include "Slots/App/Controller/SpinFlowItem/SlotsSpinCompleteFlowItem.h"

#include "Slots/App/SlotsConfig.h"
#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

SlotsSpinCompleteFlowItem::SlotsSpinCompleteFlowItem(bool timeOut) : isTimeOut(timeOut) {
    flowSort = SlotsSpinWorkflowSort::SpinCompleted;
    delayTime = 0;
    name = SlotsStep::SpinComplete;
}

void SlotsSpinCompleteFlowItem::update(double dt) {
    delayTime -= dt;
    if (delayTime > 0 || !delegate->checkAllCompleted()) return;
    isOver = true;
    if (isTimeOut) {
        delegate->onSpinTimeOut(needAlert);
    } else {
        delegate->onColumnsAllCompleted();
    }
}

}  // namespace slots
