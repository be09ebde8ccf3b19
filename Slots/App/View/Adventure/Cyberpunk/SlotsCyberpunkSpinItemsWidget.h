#pragma once

#include "Slots/App/View/Adventure/SlotsDragonSpinItemsWidget.h"

namespace slots {

// Reels of a city under current: lightning strikes each one that the blue dragon freezes.
class SlotsCyberpunkSpinItemsWidget : public SlotsDragonSpinItemsWidget {
  public:
    using SlotsDragonSpinItemsWidget::SlotsDragonSpinItemsWidget;

    // The blue dragon empties the board before it freezes.
    void burnItemsByBlue();

  protected:
    Ref<SlotsAdventureItemSprite> createSymbol(int id) override;
    void freezeColumn(int column) override;
    bool doEggsFall() const override { return false; }

  private:
    void showLightning(int column);
};

}  // namespace slots
