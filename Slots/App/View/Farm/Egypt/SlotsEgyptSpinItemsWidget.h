#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusSpinItemsWidget.h"

namespace slots {

// Large scatter and bonus symbols pass by in one hidden row only, so that they never cover each other.
class SlotsEgyptSpinItemsWidget : public SlotsEasyBonusSpinItemsWidget {
  public:
    using SlotsEasyBonusSpinItemsWidget::SlotsEasyBonusSpinItemsWidget;

  protected:
    bool canScrollPast(int id, Cell cell) const override;
    void setBufferItem(Cell cell, int id) override { setItemWithoutRowOrder(cell, id); }
};

}  // namespace slots
