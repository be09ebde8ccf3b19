#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

namespace slots {

// Shows the number of free spins won and waits for the start button. Machines may have their own layout for
// this page.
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
