#include "Slots/App/Theme/View/Hall/SlotsThemeAdviewWidgets.h"

#include "Common/GlobalConfig.h"
#include "Common/Widget/PopupHelpers.h"
#include "Slots/App/Theme/View/Hall/ThemeScreens.h"
#include "host/view/ModalViewManager.h"

namespace slots {

void SlotsThemeAdviewLoadWidget::init() {
    constexpr double SECONDS_PER_DOT = 0.2;
    fillScreen(*this, "SlotsTheme/Tapjoy/SlotThemeTapjoyLoading.png");
    const std::string text = I18N("Confirming your REWARDS") + " ";
    const auto label = add(create<Label>(text + "...", GLOBAL_FONT_NAME_IOS(), 48.0F));
    label->setAnchor(0, 0.5F);  // keeps the text in place while the dots change
    label->setPosition((size().width - label->size().width) / 2, 300);
    std::vector<Ref<Action>> steps;
    for (const std::string dots : {".", "..", "..."}) {
        steps.push_back(act::delay(SECONDS_PER_DOT));
        steps.push_back(act::call([text, dots, label = label.get()] { label->setText(text + dots); }));
    }
    label->run(act::forever(act::sequence(steps)));
    onBackKey(*this, [] {});
}

void SlotsThemeAdviewRewardWidget::init() {
    constexpr double SECONDS_HIDDEN = 2;
    setSize(screenSize());
    addDimOverlay(*this, 200);
    const auto picture = add(create<Sprite>("SlotsTheme/Tapjoy/SlotThemeRewardWidget.png"));
    picture->setPosition(size().center());
    addPageButton(*picture, "close", "SlotsTheme/Tapjoy/SlotThemeAdviewCloseButton.png",
                  {picture->size().width, picture->size().height},
                  [this] { host::ModalViewManager::sharedInstance().removeWidget(shared_from_this()); });
    setVisible(false);
    run(act::sequence({act::delay(SECONDS_HIDDEN), act::show()}));
}

}  // namespace slots
