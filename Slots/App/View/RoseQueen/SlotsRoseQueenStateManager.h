#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// Three reels with queens three cells tall; a pick game decides the number of free spins.
class SlotsRoseQueenStateManager : public SlotsBaseStateManager {
  public:
    // Number of picks, picks added by a 0, the values that picks reveal in order, then the rest.
    std::vector<int> featureColumnList;
    bool bAllWild = false;

    // The screen wears the look of free spins, and their last one has not been counted.
    bool isInFreeSpinUi() const;

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
};

SlotsRoseQueenStateManager& roseQueenState();

}  // namespace slots
