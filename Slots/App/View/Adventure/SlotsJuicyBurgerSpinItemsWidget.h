#pragma once

#include "Slots/App/View/Adventure/SlotsAdventureSpinItemsWidget.h"

namespace slots {

// The wilds of the two cooks lie before the frame, and do not move with the table.
class SlotsJuicyBurgerSpinItemsWidget : public SlotsAdventureSpinItemsWidget {
  public:
    using SlotsAdventureSpinItemsWidget::SlotsAdventureSpinItemsWidget;

    // All wilds look as the cook wants them whose free spins run, those on the reels too.
    void setItemsFeatureMode();
    void freeSpinCompleted() override;
    // The frozen table has come, and nothing lies on it.
    void burnItemsByBlue() { hideItems(); }

  protected:
    void loadUI() override;
    Ref<SlotsAdventureItemSprite> createSymbol(int id) override;
    bool doEggsFall() const override { return false; }
    double burnSeconds() const override { return 0.1; }
};

}  // namespace slots
