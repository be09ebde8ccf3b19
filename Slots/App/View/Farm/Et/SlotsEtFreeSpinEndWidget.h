#pragma once

#include "Slots/App/View/Base/SlotsFarmFreeSpinEndWidget.h"

namespace slots {

// End page of the free spins of the spaceship machine. Its button dims and brightens like the lamps of the
// ship.
class SlotsEtFreeSpinEndWidget : public SlotsFarmFreeSpinEndWidget {
  public:
    using SlotsFarmFreeSpinEndWidget::SlotsFarmFreeSpinEndWidget;

  protected:
    void loadPage() override;
    void addTexts() override {}  // they are in the layout
};

}  // namespace slots
