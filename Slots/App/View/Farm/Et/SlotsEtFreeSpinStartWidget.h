#pragma once

#include "Slots/App/View/Base/SlotsFarmFreeSpinStartWidget.h"

namespace slots {

// The free spins are announced on a display of the visitors' ship, which then takes off.
class SlotsEtFreeSpinStartWidget : public SlotsFarmFreeSpinStartWidget {
  public:
    using SlotsFarmFreeSpinStartWidget::SlotsFarmFreeSpinStartWidget;

  protected:
    void loadUI() override;
    void closeWidget() override;
};

}  // namespace slots
