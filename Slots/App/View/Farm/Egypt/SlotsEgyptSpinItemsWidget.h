#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusSpinItemsWidget.h"

namespace slots {

// Reels of the tomb machine. Large scatter and bonus symbols occur in only one hidden row, so that they never
// overlap.
class SlotsEgyptSpinItemsWidget : public SlotsEasyBonusSpinItemsWidget {
  public:
    using SlotsEasyBonusSpinItemsWidget::SlotsEasyBonusSpinItemsWidget;

  protected:
    bool canScrollPast(int id, Cell cell) const override;
    void setBufferItem(Cell cell, int id) override { setItemWithoutRowOrder(cell, id); }
};

}  // namespace slots
