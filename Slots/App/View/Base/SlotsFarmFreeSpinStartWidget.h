#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

namespace slots {

// Waits for the start button, and shows the number of free spins won if the layout has a place for it.
// Machines may have their own layout for this page.
class SlotsFarmFreeSpinStartWidget : public SlotsBaseFreeSpinStartWidget {
  public:
    using SlotsBaseFreeSpinStartWidget::SlotsBaseFreeSpinStartWidget;

  protected:
    void loadUI() override;
    // Adds texts in the player's language, at the positions from the machine file.
    virtual void addTexts();

    Ref<Node> imgBg, btnStart, numPanel;

  private:
    void onFreeSpinStart();
};

}  // namespace slots
