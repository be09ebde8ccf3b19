#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusSpinItemsWidget.h"

namespace slots {

// Reels of the jungle. Scatters dance when they land, as long as they can still win.
class SlotsJungleSpinItemsWidget : public SlotsEasyBonusSpinItemsWidget {
  public:
    using SlotsEasyBonusSpinItemsWidget::SlotsEasyBonusSpinItemsWidget;
    void onColumnSpinCompleted() override;
};

}  // namespace slots
