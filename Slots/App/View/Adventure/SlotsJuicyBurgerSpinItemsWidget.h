#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureSpinItemsWidget.h"

namespace slots {

// Reels of the diner. The wilds of both cooks (see SlotsJuicyBurgerGameView) lie in front of the frame of the
// reels and do not move with it.
class SlotsJuicyBurgerSpinItemsWidget : public SlotsAdventureSpinItemsWidget {
  public:
    using SlotsAdventureSpinItemsWidget::SlotsAdventureSpinItemsWidget;

    // Gives the wilds on the reels the look of the current feature mode.
    void setItemsFeatureMode();
    void freeSpinCompleted() override;
    // Hides all symbols, as the frozen reels arrive empty.
    void burnItemsByBlue() { hideItems(); }

  protected:
    void loadUI() override;
    Ref<SlotsAdventureItemSprite> createSymbol(int id) override;
    bool doEggsFall() const override { return false; }
    double burnSeconds() const override { return 0.1; }
};

}  // namespace slots
