#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

namespace slots {

// Shows how many free spins were won and waits for the start button. Rooms give it their own layout.
class SlotsFarmFreeSpinStartWidget : public SlotsBaseFreeSpinStartWidget {
  public:
    using SlotsBaseFreeSpinStartWidget::SlotsBaseFreeSpinStartWidget;

  protected:
    void loadUI() override;

    Ref<Node> imgBg, btnStart, numPanel;

  private:
    void onFreeSpinStart();

    bool isLeave_ = false;
};

// The same with texts in the player's language, placed as the machine's file says.
class SlotsFarmFreeSpinStartWidgetLocalized : public SlotsFarmFreeSpinStartWidget {
  public:
    using SlotsFarmFreeSpinStartWidget::SlotsFarmFreeSpinStartWidget;

  protected:
    void loadUI() override;
};

}  // namespace slots
