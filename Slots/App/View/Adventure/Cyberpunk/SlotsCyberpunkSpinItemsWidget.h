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
    void showEggBecomeCold() override;

  protected:
    Ref<SlotsAdventureItemSprite> createSymbol(int id) override;
    void freezeColumn(int column) override;
    void bringEgg(SlotsAdventureItemSprite& egg, Cell cell) override;
    double eggShowTime() const override { return 2.5; }

  private:
    void hideItems();
    void showLightning(int column);
};

}  // namespace slots
