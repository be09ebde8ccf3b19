#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// State of the machines on which five letters win free spins, in which the symbols that carried the letters
// are wild.
class SlotsPandaStateManager : public SlotsBaseStateManager {
  public:
    // Adds the symbols in the cells of the last result's letters to wildSymbols. If the player has re-entered
    // the machine during free spins, adds the wild symbols that the server sent instead.
    void collectWildSymbols();

    std::vector<int> featureStrips;         // cell of each column's letter, from 0; negative for none
    std::vector<int> featureElementIdList;  // wild symbols of free spins that continue after re-entry
    std::vector<int> wildSymbols;           // of the current free spins

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
    void restoreFeature(int mode, const std::vector<int>& strips) override;
};

}  // namespace slots
