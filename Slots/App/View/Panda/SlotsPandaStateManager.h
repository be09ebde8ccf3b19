#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// Five letters on the reels bring free spins, in which the symbols under them are wild.
class SlotsPandaStateManager : public SlotsBaseStateManager {
  public:
    // Those of the word that has brought free spins; of a series that goes on, what the server has told.
    void collectWildSymbols();

    std::vector<int> featureStrips;         // for each column the cell of its letter, from 0; below 0 none
    std::vector<int> featureElementIdList;  // wild symbols of a series that goes on after re-entry
    std::vector<int> wildSymbols;           // in the free spins that are shown

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
    void restoreFeature(int mode, const std::vector<int>& strips) override;
};

}  // namespace slots
