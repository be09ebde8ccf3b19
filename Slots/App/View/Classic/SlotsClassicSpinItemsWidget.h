#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Three reels with scatters on each of them.
class SlotsClassicSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

    void showScatterAnimation() override {
        showScatterFanfare();
        SlotsSpinItemsWidget::showScatterAnimation();
    }

  protected:
    Color shadowColor() const override { return {30, 16, 150}; }  // a dark one turns the white reels grey
    bool canPassBy(int, Cell) const override { return true; }
};

}  // namespace slots
