#pragma once

#include "Slots/App/View/Base/SlotsFarmFreeSpinStartWidget.h"

namespace slots {

// Start page of the free spins, shown on a display of the spaceship, which then takes off.
class SlotsEtFreeSpinStartWidget : public SlotsFarmFreeSpinStartWidget {
  public:
    using SlotsFarmFreeSpinStartWidget::SlotsFarmFreeSpinStartWidget;

  protected:
    void loadUI() override;
    void addTexts() override {}  // they are in the layout
    void closeWidget() override;
};

}  // namespace slots
