#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"
#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

namespace slots {

// Pages before and after free spins. They fade in over a dark overlay and fade out together with it, while
// the machine behind them changes its look. SlotsRoomConfig sets their texts, and whether the pages grow
// meanwhile.

class SlotsShadedFreeSpinStartWidget : public SlotsBaseFreeSpinStartWidget {
  public:
    using SlotsBaseFreeSpinStartWidget::SlotsBaseFreeSpinStartWidget;

  protected:
    void loadUI() override;
    // Called on the first tap on the button.
    virtual void onFreeSpinStart();

  private:
    Ref<Node> shadow_, imgBg_, btnStart_;
};

class SlotsShadedFreeSpinEndWidget : public SlotsBaseFreeSpinEndWidget {
  public:
    using SlotsBaseFreeSpinEndWidget::SlotsBaseFreeSpinEndWidget;

  protected:
    void loadPage() override;

  private:
    void onFreeSpinEnd();

    Ref<Node> shadow_, imgBg_, btnBack_;
    Ref<BitmapLabel> count_, win_;
};

}  // namespace slots
