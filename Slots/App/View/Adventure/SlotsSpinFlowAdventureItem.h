#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowStripItem.h"

namespace slots {

// Spin step that shows the strips of the active dragon.
class SlotsSpinFlowAdventureItem : public SlotsSpinFlowStripItem {
  public:
    explicit SlotsSpinFlowAdventureItem(std::optional<int> featureMode) : featureMode_(featureMode) {}

  protected:
    int getSpinResultItemId(int row, bool withResult) const override;

  private:
    std::optional<int> featureMode_;
};

}  // namespace slots
