#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"
#include "Slots/App/View/Kitten/SlotsKittenItemSprite.h"

namespace slots {

// Reels of the machines with friend symbols, each of which fills a whole column. They are animated from the
// first column on until another symbol interrupts their row. After four of them the last column spins longer.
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
    Ref<SlotsItemSprite> createItemSprite(int id) override { return create<SlotsKittenItemSprite>(id); }
    void setBufferItems() override;
    // Counts no scatters, as they pay by themselves. Only checks whether the last column spins longer.
    void checkScatterCount(int column) override;
    void checkNervousSpin(int column) override;
    bool checkCanWinScatter(int) override { return false; }

  private:
    bool paysBonus(int column) const;
    void updateFriendRow(int column);

    bool showElementAnimation_ = true;  // false once another symbol has interrupted the row of friend symbols
};

}  // namespace slots
