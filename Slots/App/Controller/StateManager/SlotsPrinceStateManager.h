#pragma once

#include "Slots/App/Controller/StateManager/SlotsTallSymbolStateManager.h"

namespace slots {

// Tall symbols turn their columns wild.
class SlotsPrinceStateManager : public SlotsTallSymbolStateManager {
  public:
    void spinWebCompleted(const SpinResult& result) override;
    std::vector<int> getDefaultSpinResult() const override;

    std::vector<int> featureStrips;  // the wild columns, from 0
};

}  // namespace slots
