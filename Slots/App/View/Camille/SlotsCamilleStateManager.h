#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// Free spins in which letters reveal a multiplier.
class SlotsCamilleStateManager : public SlotsBaseStateManager {
  public:
    std::vector<int> featureBonusList;  // eight values when letters come; the first is the multiplier

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
};

}  // namespace slots
