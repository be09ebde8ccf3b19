#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// Three reels. The player chooses the free spins that a trigger brings.
class SlotsClassicStateManager : public SlotsBaseStateManager {
  public:
    void checkFreespinInResult(int) override {}
    std::vector<int> getDefaultSpinResult() const override;
};

}  // namespace slots
