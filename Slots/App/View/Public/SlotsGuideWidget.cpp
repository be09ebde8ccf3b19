#include "Slots/App/View/Public/SlotsGuideWidget.h"

#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"

namespace slots {
std::string SlotsGuideWidget::getWidgetJsonName() const {
    return machineLayout("Slots_Help");
}

// Uses the layout's own close button if there is one.
void SlotsGuideWidget::loadUI() {
    BaseGameView::loadUI();
    if (!mainWidget) return;
    const auto close = [this] { remove(); };
    onBackKey(*this, close);
    if (const auto button = mainWidget->findByName("close")) {
        button->onTap(close);
    } else if (const auto page = mainWidget->findByName("page")) {
        addCloseButton(*page, "close", 30, close);
    }
}

}  // namespace slots
