#pragma once

#include "Slots/App/View/TallSymbols/SlotsTallSymbolSpinItemsWidget.h"

namespace slots {

// Reels on which adjacent princes and princesses become wild. Scatters are animated when they land, as long
// as every reel so far has one.
class SlotsPrinceSpinItemsWidget : public SlotsTallSymbolSpinItemsWidget {
  public:
    using SlotsTallSymbolSpinItemsWidget::SlotsTallSymbolSpinItemsWidget;
    void init() override;
    // Turns both cells of `count` adjacent tall symbols into wilds. `row` and `column` are those of the first
    // upper cell.
    void changeToWild(int row, int column, int count);
    void onColumnSpinCompleted() override;
    void showAnimationForever(int itemId) override;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    bool checkCanWinScatter(int column) override;
};

}  // namespace slots
