#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// State of the machines on which the player places a wild before free spins, and letters reveal a multiplier.
class SlotsCamilleStateManager : public SlotsBaseStateManager {
  public:
    // Values of the eight letters, if a win opens them. The first one is the multiplier.
    std::vector<int> featureBonusList;

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
};

}  // namespace slots
