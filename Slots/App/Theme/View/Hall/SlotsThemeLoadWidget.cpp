#include "Slots/App/Theme/View/Hall/SlotsThemeLoadWidget.h"

#include <algorithm>

#include "Slots/App/Theme/View/Hall/ThemeScreens.h"
#include "engine/widgets/ProgressBar.h"

namespace slots {

void SlotsThemeLoadWidget::init() {
    add(create<Panel>(screenSize(), BLACK), -2);  // hides the hall, which is still loading
    fillScreen(*this, picture_);
    const float middle = size().width / 2;
    const auto place = [this, middle](const Ref<Node>& node, float y) { add(node)->setPosition(middle, y); };
    place(create<Sprite>("SlotsTheme/LoginWidget/Slots_loading_bg.png"), 100);
    bar_ = create<ProgressBar>("SlotsTheme/LoginWidget/Slots_loading.png");
    place(bar_, 100);
    label_ = create<Label>("", "Avenir-Black", 24.0F);
    place(label_, 85);
    show();
    scheduleUpdate();
}

void SlotsThemeLoadWidget::update(double dt) {
    constexpr double PERCENT_PER_SECOND = 60;
    percent_ = std::min(percent_ + PERCENT_PER_SECOND * dt, static_cast<double>(target_));
    show();
}

void SlotsThemeLoadWidget::show() {
    bar_->setPercent(shownPercent());
    label_->setText(std::to_string(shownPercent()) + "%");
}

}  // namespace slots
