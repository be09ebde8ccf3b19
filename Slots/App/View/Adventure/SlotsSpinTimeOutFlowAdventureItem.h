#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowStripItem.h"

namespace slots {

// Shows the strips of the feature that runs.
class SlotsSpinTimeOutFlowAdventureItem : public SlotsSpinTimeOutFlowStripItem {
  public:
    explicit SlotsSpinTimeOutFlowAdventureItem(std::optional<int> featureMode) : featureMode_(featureMode) {}

  protected:
    int getSpinResultItemId(int row) const override;

  private:
    std::optional<int> featureMode_;
};

}  // namespace slots
