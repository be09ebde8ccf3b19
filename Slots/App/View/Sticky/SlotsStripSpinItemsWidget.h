#pragma once

#include "Slots/App/View/Base/SlotsSpinItemsWidget.h"

namespace slots {

// Reels that turn the true strips of the server. Their symbols become the result only as each column lands.
class SlotsStripSpinItemsWidget : public SlotsSpinItemsWidget {
  public:
    using SlotsSpinItemsWidget::SlotsSpinItemsWidget;

  protected:
    void loadUI() override;
    Ref<SlotsSpinFlowItem> createSpinFlowItem() override;
    Ref<SlotsSpinTimeOutFlowItem> createTimeOutFlowItem() override;
    void receiveResult() override;
    // The series needs a scatter on every reel so far.
    bool checkCanWinScatter(int column) override { return scatterCount == column; }

  private:
    void restoreResultItems();
};

}  // namespace slots
