#pragma once

#include "Slots/App/View/Public/SlotsPayTableWidget.h"

namespace slots {

// Pay table that is shown within the frame of the reels.
class SlotsEtPayTableWidget : public SlotsPayTableWidget {
  public:
    using SlotsPayTableWidget::SlotsPayTableWidget;

  protected:
    void removeChild() override;
    void loadUI() override;
    void refreshContent() override;

  private:
    void showReels(bool isShow);
    void bringToFront(const Ref<Button>& arrow, Point place);

    Ref<Node> texts_;
};

}  // namespace slots
