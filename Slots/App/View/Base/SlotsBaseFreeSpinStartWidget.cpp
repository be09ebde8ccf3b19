/*
 * Ends the start page of a free-spin series in one of two ways: closeWidget() starts the spins,
 * and closeAfterRefusal() cancels the player's choice instead. Both finish with closeView().
 */
#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

void SlotsBaseFreeSpinStartWidget::onEnter() {
    PushedWidget::onEnter();
    printAppStateFunctionCallLog("+ SlotsBaseFreeSpinStartWidget:onEnter");
}

void SlotsBaseFreeSpinStartWidget::onExit() {
    printAppStateFunctionCallLog("- SlotsBaseFreeSpinStartWidget:onExit()");
    PushedWidget::onExit();
}

std::string SlotsBaseFreeSpinStartWidget::getWidgetJsonName() const {
    return machineLayout("Slots_FreespinStart");
}

void SlotsBaseFreeSpinStartWidget::closeWidget() {
    // Without a live step the page just closes. The test comes before closeView(), which ends the
    // step.
    if (!flowItem.expired()) delegate.freeSpinStart();
    closeView();
}

void SlotsBaseFreeSpinStartWidget::closeAfterRefusal() {
    state().cancelChoice();
    closeView();
}

}  // namespace slots
