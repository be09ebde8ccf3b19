#pragma once

#include "Slots/App/Controller/StateManager/SlotsTallSymbolStateManager.h"

namespace slots {

// Tall symbols. Pending free spins come back from the server only.
class SlotsVampireStateManager : public SlotsTallSymbolStateManager {
  public:
    void saveUserHabit() override;

  protected:
    void restoreUserTable() override;
};

}  // namespace slots
