#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Base/SlotsBaseGameView.h"

namespace slots {

std::string SlotsBaseFreeSpinStartWidget::getWidgetJsonName() const {
    return "Slots/" + app().stateManager->roomName + "/Slots_FreespinStart";
}

void SlotsBaseFreeSpinStartWidget::closeWidget() {
    if (!flowItem.expired()) delegate.freeSpinStart();
    close();
}

void SlotsBaseFreeSpinStartWidget::swallowBackKey() {
    onKey([](KeyEvent& event) {
        if (event.key == Key::Back) event.stopPropagation();
    });
}

}  // namespace slots
