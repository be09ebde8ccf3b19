#include "Slots/App/Controller/SlotsSpinWorkflow.h"

#include <utility>

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinCompleteFlowItem.h"
#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowItem.h"
#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowItem.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

void SlotsSpinWorkflow::removeSpinTimeOutFlow() {
    std::erase_if(flowItemsList_, [](const auto& step) {
        return step->name == SlotsStep::SpinForTimeOut || step->name == SlotsStep::SpinComplete;
    });
}

void SlotsSpinWorkflow::setSpinTimeOutFlowShorter(bool needAlert) {
    for (const auto& step : flowItemsList_) {
        if (std::dynamic_pointer_cast<SlotsSpinTimeOutFlowItem>(step)) step->delayTime = 1;
        const auto end = std::dynamic_pointer_cast<SlotsSpinCompleteFlowItem>(step);
        if (!end || !end->isTimeOut) continue;
        end->delayTime = 1;
        end->needAlert = needAlert;
    }
}

Ref<SlotsSpinFlowItem> SlotsSpinWorkflow::getSpinFlow(int column) const {
    Ref<SlotsSpinFlowItem> latest;
    for (const auto& step : flowItemsList_) {
        const auto stop = std::dynamic_pointer_cast<SlotsSpinFlowItem>(step);
        if (stop && stop->columnNumber() == column) latest = stop;
    }
    return latest;
}

// If no column is landing and the next one would still spin for a while, it stops at once and the others stop
// together after it. Otherwise the columns stop one by one.
void SlotsSpinWorkflow::userStopSpin() {
    double stopDelay = 0.1;
    bool isFastStop = false;
    bool isFirst = true;
    for (auto step = flowItemsList_.rbegin(); step != flowItemsList_.rend(); ++step) {
        if ((*step)->isOver) continue;  // wind-ups and columns that have just ended
        const bool isLowest = std::exchange(isFirst, false);
        const auto stop = std::dynamic_pointer_cast<SlotsSpinFlowItem>(*step);
        if (!stop || stop->state != SlotsSpinFlowItem::State::Spin) continue;
        if (isFastStop) {
            stop->delayTime = 0.5;
        } else if (isLowest && stop->delayTime > 0.25) {
            isFastStop = true;
            stop->delayTime = 0;
        } else {
            stop->delayTime = stopDelay;
            stopDelay += 0.3;
        }
    }
}

}  // namespace slots
