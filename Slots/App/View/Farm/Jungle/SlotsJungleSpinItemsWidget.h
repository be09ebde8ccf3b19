#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusSpinItemsWidget.h"

namespace slots {

// Scatters dance as they land, as long as they can still win.
class SlotsJungleSpinItemsWidget : public SlotsEasyBonusSpinItemsWidget {
  public:
    using SlotsEasyBonusSpinItemsWidget::SlotsEasyBonusSpinItemsWidget;
    void onColumnSpinCompleted() override;
};

}  // namespace slots
