#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinTimeOutFlowStripItem.h"

namespace slots {

// Reel step that waits for the result, with the reel strips of the current dragon's free spins.
class SlotsSpinTimeOutFlowAdventureItem : public SlotsSpinTimeOutFlowStripItem {
  public:
    explicit SlotsSpinTimeOutFlowAdventureItem(std::optional<int> featureMode) : featureMode_(featureMode) {}

  protected:
    int getSpinResultItemId(int row) const override;

  private:
    std::optional<int> featureMode_;
};

}  // namespace slots
