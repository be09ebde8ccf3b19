#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureSpinItemsWidget.h"

namespace slots {

// Reels of a city under current: the red dragon's wilds light up in their cells, and lightning strikes each
// reel that the blue one freezes.
class SlotsCyberpunkSpinItemsWidget : public SlotsAdventureSpinItemsWidget {
  public:
    using SlotsAdventureSpinItemsWidget::SlotsAdventureSpinItemsWidget;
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
