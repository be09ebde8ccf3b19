#pragma once

#include "Slots/App/View/Base/Farm/SlotsFarmPayTableWidget.h"

namespace slots {

// A page for what the symbols pay, one for the special symbols, one for the lines.
class SlotsCowboyPayTableWidget : public SlotsFarmPayTableWidget {
  public:
    using SlotsFarmPayTableWidget::SlotsFarmPayTableWidget;

  protected:
    const std::vector<Page>& pages() const override;
};

}  // namespace slots
