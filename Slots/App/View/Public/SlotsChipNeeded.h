#pragma once

#include "Slots/App/View/Base/PushedWidget.h"

namespace slots {

/// Not enough chips for a bet: shows both amounts and the way to the store.
class SlotsChipNeeded : public PushedWidget {
  public:
    SlotsChipNeeded(Chips myChips, Chips neededChips);
};

}  // namespace slots
