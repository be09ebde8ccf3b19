#pragma once

#include "Slots/App/View/Farm/SlotsEasyBonusSpinItemsWidget.h"

namespace slots {

// Reels of the spaceship machine, whose scatter and bonus symbols are animated when they land.
class SlotsEtSpinItemsWidget : public SlotsEasyBonusSpinItemsWidget {
  public:
    using SlotsEasyBonusSpinItemsWidget::SlotsEasyBonusSpinItemsWidget;
    void onColumnSpinCompleted() override;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    int lastSymbolWithSound() const override { return 5; }
};

}  // namespace slots
