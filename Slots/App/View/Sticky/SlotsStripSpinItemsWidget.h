#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Reels that show the real strips of the server while they spin. Each column shows the result only when it
// stops.
class SlotsStripSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

  protected:
    void loadUI() override;
    Ref<SlotsSpinFlowItem> createSpinFlowItem() override;
    Ref<SlotsSpinTimeOutFlowItem> createTimeOutFlowItem() override;
    void receiveResult() override;
    // Whether free spins can still be won, which takes a scatter on every reel so far.
    bool checkCanWinScatter(int column) override { return scatterCount == column; }

  private:
    void restoreResultItems();
};

}  // namespace slots
