#pragma once

#include "Slots/App/View/Base/Farm/SlotsFarmPayTableWidget.h"

namespace slots {

class SlotsEgyptPayTableWidget : public SlotsFarmPayTableWidget {
  public:
    using SlotsFarmPayTableWidget::SlotsFarmPayTableWidget;

  protected:
    const std::vector<Page>& pages() const override;
};

}  // namespace slots
