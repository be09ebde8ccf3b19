#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

#include "Common/GameLog.h"
#include "Common/Messages.h"
#include "Common/NotificationCenter.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

void SlotsBaseFreeSpinStartWidget::onEnter() {
    PushedWidget::onEnter();
    printAppStateFunctionCallLog("+ SlotsBaseFreeSpinStartWidget:onEnter");
    post(SlotsMoodMessage{SlotsMoodMessage::Mood::Away});
}

void SlotsBaseFreeSpinStartWidget::onExit() {
    printAppStateFunctionCallLog("- SlotsBaseFreeSpinStartWidget:onExit()");
    post(SlotsMoodMessage{SlotsMoodMessage::Mood::Calm});
    PushedWidget::onExit();
}

std::string SlotsBaseFreeSpinStartWidget::getWidgetJsonName() const {
    return machineLayout("Slots_FreespinStart");
}

void SlotsBaseFreeSpinStartWidget::closeWidget() {
    if (!flowItem.expired()) delegate.freeSpinStart();
    close();
}

}  // namespace slots
