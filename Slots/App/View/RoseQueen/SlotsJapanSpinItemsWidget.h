#pragma once

#include "Slots/App/View/RoseQueen/SlotsRoseQueenSpinItemsWidget.h"

namespace slots {

// The wilds of a full house bow to each other.
class SlotsJapanSpinItemsWidget : public SlotsRoseQueenSpinItemsWidget {
  public:
    using SlotsRoseQueenSpinItemsWidget::SlotsRoseQueenSpinItemsWidget;
    void runJapanWildEffect();

  protected:
    void initFreespinWildEff() override;
};

}  // namespace slots
