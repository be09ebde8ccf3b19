#pragma once

#include "Slots/App/View/RoseQueen/SlotsRoseQueenSpinItemsWidget.h"

namespace slots {

// Reels on which the figures on the wilds bow to each other when all cells are wild.
class SlotsJapanSpinItemsWidget : public SlotsRoseQueenSpinItemsWidget {
  public:
    using SlotsRoseQueenSpinItemsWidget::SlotsRoseQueenSpinItemsWidget;
    void runJapanWildEffect();

  protected:
    void initFreespinWildEff() override;
};

}  // namespace slots
