#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Kitten/SlotsKittenItemSprite.h"

namespace slots {

// Reels that one friend can fill from top to bottom. Friends wave from the first column on, as long as no
// other symbol breaks their row; after four of them the last column keeps everybody waiting.
class SlotsKittenSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;
    void startSpin() override;
    void onColumnSpinCompleted() override;
    void onColumnsAllCompleted() override;
    // What stands in the top row, and so in the whole column when it is tall.
    SlotsKittenItemSprite& top(int column) const;
    std::vector<int> topSymbols() const;

  protected:
    bool keepsScrolledItems() const override { return false; }
    Ref<SlotsItemSprite> createItemSprite(int id) override { return create<SlotsKittenItemSprite>(id); }
    void setBufferItems() override;
    // Scatters pay by themselves: nobody counts them while the reels stop.
    void checkScatterCount(int column) override;
    void checkNervousSpin(int column) override;
    bool checkCanWinScatter(int) override { return false; }

  private:
    bool paysBonus(int column) const;
    void updateFriendRow(int column);

    bool showElementAnimation_ = true;  // the row of friends is not broken yet
};

}  // namespace slots
