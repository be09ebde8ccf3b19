#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// State of the machines with three reels and wilds three cells tall. A pick game reveals the number of free
// spins.
class SlotsRoseQueenStateManager : public SlotsBaseStateManager {
  public:
    // Sequence of the pick game: number of picks, further picks for a value of 0, the values in the order in
    // which picks reveal them, and the values that remain.
    std::vector<int> featureColumnList;

    // Whether all cells are wild.
    bool isAllWild() const;
    // Whether wilds and queen have their free-spin look: from the start of the series until its last spin has
    // been counted.
    bool isInFreeSpinUi() const;

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
};

SlotsRoseQueenStateManager& roseQueenState();

}  // namespace slots
