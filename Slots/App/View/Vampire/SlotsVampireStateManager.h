#pragma once

#include "Slots/App/View/TallSymbols/SlotsTallSymbolStateManager.h"

namespace slots {

// Tall symbols and nothing more.
class SlotsVampireStateManager : public SlotsTallSymbolStateManager {
  public:
    std::vector<int> getDefaultSpinResult() const override;
};

}  // namespace slots
