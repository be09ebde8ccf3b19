#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Reels with symbols two cells tall. The cell below such a symbol is hidden until the next spin.
class SlotsTallSymbolSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;
    void startSpin() override;
    void resetAllItems() override;
    void showWinShadow(int line) override;

  protected:
    Ref<SlotsItemSprite> createItemSprite(int id) override;
    void loadUI() override;
    void setResultItems() override;
    void setBufferItems() override;
    bool canScrollPast(int id, Cell cell) const override;

  private:
    void hideItem();
    void showItem();
};

}  // namespace slots
