#pragma once

#include "Slots/App/View/Base/SlotsBaseFreeSpinEndWidget.h"
#include "Slots/App/View/Base/SlotsBaseFreeSpinStartWidget.h"

namespace slots {

// Start page of the free spins, with a wobbling button. If the layout has no button, the whole board can be
// tapped.
class SlotsKittenFreeSpinStartWidget : public SlotsBaseFreeSpinStartWidget {
  public:
    using SlotsBaseFreeSpinStartWidget::SlotsBaseFreeSpinStartWidget;
    void onEnter() override;

  protected:
    void loadUI() override;

  private:
    void onFreeSpinStart();
};

// End page of the free spins, which counts up their win. A small win gets a consoling text.
class SlotsKittenFreeSpinEndWidget : public SlotsBaseFreeSpinEndWidget {
  public:
    SlotsKittenFreeSpinEndWidget(SlotsBaseGameView& view, int freeSpinnedCount);
    void onExit() override;

  protected:
    void loadPage() override;

  private:
    const bool isShowGuarantee_;
};

}  // namespace slots
