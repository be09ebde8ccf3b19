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
    Color shadowColor() const override { return {104, 46, 8}; }  // dusk on ivory: a dark one would be grey
    bool canPassBy(int, Cell) const override { return true; }
};

}  // namespace slots
