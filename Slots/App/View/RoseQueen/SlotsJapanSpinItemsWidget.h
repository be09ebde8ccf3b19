#pragma once

#include "Slots/App/View/RoseQueen/SlotsRoseQueenSpinItemsWidget.h"

namespace slots {

// Reels whose wilds bob up and down when all cells are wild.
class SlotsJapanSpinItemsWidget : public SlotsRoseQueenSpinItemsWidget {
  public:
    using SlotsRoseQueenSpinItemsWidget::SlotsRoseQueenSpinItemsWidget;
    void runJapanWildEffect();

  protected:
    void initFreespinWildEff() override;
};

}  // namespace slots
