#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Three reels with scatters on each of them.
class SlotsClassicSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

  protected:
    bool canScrollPast(int, Cell) const override { return true; }
    // Hidden symbols lie as the machine's file says, whatever their row.
    void setBufferItem(Cell cell, int id) override { setItemWithoutRowOrder(cell, id); }
};

}  // namespace slots
