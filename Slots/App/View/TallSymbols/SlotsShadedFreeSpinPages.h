#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"
#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

namespace slots {

// Pages around free spins that come out of a shadow over the screen and go back into it: the machine, which
// has changed its look by then, comes through. The room's row says with which texts, and how far they grow as
// they go.

class SlotsShadedFreeSpinStartWidget : public SlotsBaseFreeSpinStartWidget {
  public:
    using SlotsBaseFreeSpinStartWidget::SlotsBaseFreeSpinStartWidget;

  protected:
    void loadUI() override;
    // The first tap on the button.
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
