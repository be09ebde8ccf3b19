#pragma once

#include "Slots/App/Controller/SpinFlowItem/SlotsSpinFlowStripItem.h"

namespace slots {

// Reel step that stops a column, with the reel strips of the current dragon's free spins.
class SlotsSpinFlowAdventureItem : public SlotsSpinFlowStripItem {
  public:
    explicit SlotsSpinFlowAdventureItem(std::optional<int> featureMode) : featureMode_(featureMode) {}

  protected:
    int getSpinResultItemId(int row, bool withResult) const override;

  private:
    std::optional<int> featureMode_;
};

}  // namespace slots
