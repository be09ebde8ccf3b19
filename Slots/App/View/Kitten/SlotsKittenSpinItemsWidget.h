#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Kitten/SlotsKittenItemSprite.h"

namespace slots {

// Reels that a friend can fill from top to bottom. Friends are animated from the first column on, as long as
// no other symbol interrupts them; after four friends the last column spins longer.
class SlotsKittenSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;
    void startSpin() override;
    void onColumnSpinCompleted() override;
    void onColumnsAllCompleted() override;
    // Returns the symbol in the top row, which fills the whole column if it is tall.
    SlotsKittenItemSprite& top(int column) const;
    std::vector<int> topSymbols() const;

  protected:
    bool keepsScrolledItems() const override { return false; }
    Ref<SlotsItemSprite> createItemSprite(int id) override { return create<SlotsKittenItemSprite>(id); }
    void setBufferItems() override;
    // Does nothing: scatters pay by themselves, so they are not counted while the reels stop.
    void checkScatterCount(int column) override;
    void checkNervousSpin(int column) override;
    bool checkCanWinScatter(int) override { return false; }

  private:
    bool paysBonus(int column) const;
    void updateFriendRow(int column);

    bool showElementAnimation_ = true;  // until the row of friends is interrupted
};

}  // namespace slots
