#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// Free spins in which letters reveal a multiplier.
class SlotsCamilleStateManager : public SlotsBaseStateManager {
  public:
    void spinWebCompleted(const SpinResult& result) override;

    std::vector<int> featureBonusList;  // eight values when letters come; the first is the multiplier
};

}  // namespace slots
