#pragma once

#include "Slots/App/Controller/StateManager/SlotsTallSymbolStateManager.h"

namespace slots {

// Tall symbols turn their columns wild; featureStrips holds these columns, from 0.
class SlotsPrinceStateManager : public SlotsTallSymbolStateManager {
  public:
    void spinWebCompleted(const SpinResult& result) override;
    std::vector<int> getDefaultSpinResult() const override;
};

}  // namespace slots
