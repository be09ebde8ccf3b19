#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Three reels on which scatters may occur anywhere.
class SlotsClassicSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

  protected:
    bool canScrollPast(int, Cell) const override { return true; }
    // Places a hidden symbol. Its drawing order is that of the machine file, regardless of its row.
    void setBufferItem(Cell cell, int id) override { setItemWithoutRowOrder(cell, id); }
};

}  // namespace slots
