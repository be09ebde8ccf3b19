#pragma once

#include "Slots/App/View/TallSymbols/SlotsTallSymbolSpinItemsWidget.h"

namespace slots {

// Couples turn wild. Scatters celebrate as they land, as long as every reel so far has brought one.
class SlotsPrinceSpinItemsWidget : public SlotsTallSymbolSpinItemsWidget {
  public:
    using SlotsTallSymbolSpinItemsWidget::SlotsTallSymbolSpinItemsWidget;
    void init() override;
    // Both cells of the tall symbols whose upper ones begin here.
    void changeToWild(int row, int column, int count);
    void onColumnSpinCompleted() override;
    void showAnimationForever(int itemId) override;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    bool checkCanWinScatter(int column) override;
};

}  // namespace slots
