#pragma once

#include "Slots/App/View/Base/SlotsFarmFreeSpinEndWidget.h"
#include "Slots/App/View/Base/SlotsFarmFreeSpinStartWidget.h"

namespace slots {

// Pages before and after the free spins of a dragon. Each dragon has its own layout, and "%s" in the name of
// a text picture stands for "r" (red) or "b" (blue). The title of the start page is placed for the blue
// dragon, which stands on the right; the red one stands on the left.

class SlotsAdventureFreeSpinStartViewLocalized : public SlotsFarmFreeSpinStartWidget {
  public:
    using SlotsFarmFreeSpinStartWidget::SlotsFarmFreeSpinStartWidget;

  protected:
    std::string getWidgetJsonName() const override;
    void addTexts() override;
};

class SlotsAdventureFreeSpinEndViewLocalized : public SlotsFarmFreeSpinEndWidget {
  public:
    using SlotsFarmFreeSpinEndWidget::SlotsFarmFreeSpinEndWidget;

  protected:
    std::string layoutName() const override;
    void addTexts() override;
};

}  // namespace slots
