#pragma once

#include "Slots/App/View/InnerGames/SlotsBaseBonusEndWidget.h"

namespace slots {

// Result page of the pirates' bonus game, which shows only the total win.
class SlotsPirateBonusEndWidget : public SlotsBaseBonusEndWidget {
  public:
    using SlotsBaseBonusEndWidget::SlotsBaseBonusEndWidget;

  protected:
    void loadWinFormula() override {}
};

}  // namespace slots
