#include "Slots/App/View/Public/SlotsGuideWidget.h"

#include "Common/Widget/Shade.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"

namespace slots {
std::string SlotsGuideWidget::getWidgetJsonName() const {
    return machineLayout("Slots_Help");
}

void SlotsGuideWidget::loadUI() {
    BaseGameView::loadUI();
    if (!mainWidget) return;
    if (const auto button = closeButton()) button->onTap([this] { remove(); });
    onBackKey(*this, [this] { remove(); });
}

// The layout's own button, else one in the upper right corner of its background.
Ref<Node> SlotsGuideWidget::closeButton() const {
    if (const auto button = mainWidget->findByName("close")) return button;
    const auto background = mainWidget->findByName("page");
    if (!background) return nullptr;
    const auto button = background->add(
        create<Button>("Common/common_button_close_normal.png", "Common/common_button_close_on.png"));
    button->setPosition(background->size().width - 30, background->size().height - 30);
    return button;
}

}  // namespace slots
