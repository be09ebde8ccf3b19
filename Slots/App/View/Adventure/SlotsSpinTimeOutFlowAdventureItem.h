#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowStripItem.h"

namespace slots {

// Timeout step that shows the strips of the active dragon.
class SlotsSpinTimeOutFlowAdventureItem : public SlotsSpinTimeOutFlowStripItem {
  public:
    explicit SlotsSpinTimeOutFlowAdventureItem(std::optional<int> featureMode) : featureMode_(featureMode) {}

  protected:
    int getSpinResultItemId(int row) const override;

  private:
    std::optional<int> featureMode_;
};

}  // namespace slots
