#pragma once

#include "Slots/App/View/Adventure/SlotsDragonSpinItemsWidget.h"

namespace slots {

// Reels of Neon City. Lightning strikes each reel that the blue dragon freezes.
class SlotsCyberpunkSpinItemsWidget : public SlotsDragonSpinItemsWidget {
  public:
    using SlotsDragonSpinItemsWidget::SlotsDragonSpinItemsWidget;

    // Hides all symbols. Called before the blue dragon freezes reels.
    void burnItemsByBlue();

  protected:
    Ref<SlotsAdventureItemSprite> createSymbol(int id) override;
    void freezeColumn(int column) override;
    bool doEggsFall() const override { return false; }

  private:
    void showLightning(int column);
};

}  // namespace slots
