#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowStripItem.h"

namespace slots {

// Shows the strips of the feature that runs.
class SlotsSpinFlowAdventureItem : public SlotsSpinFlowStripItem {
  public:
    explicit SlotsSpinFlowAdventureItem(std::optional<int> featureMode) : featureMode_(featureMode) {}

  protected:
    int getSpinResultItemId(int row, bool withResult) const override;

  private:
    std::optional<int> featureMode_;
};

}  // namespace slots
