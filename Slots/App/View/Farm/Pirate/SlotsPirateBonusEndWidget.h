#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

namespace slots {

// After the treasure hunt: the win alone counts, not how it came about.
class SlotsPirateBonusEndWidget : public SlotsBaseBonusEndWidget {
  public:
    using SlotsBaseBonusEndWidget::SlotsBaseBonusEndWidget;

  protected:
    void loadWinFormula() override {}
};

}  // namespace slots
