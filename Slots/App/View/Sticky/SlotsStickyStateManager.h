#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"

namespace slots {

// State of the machines with real reel strips: a result is one offset per column, and the strips are received
// when the player joins the room.
class SlotsStickyStateManager : public SlotsBaseStateManager {
  public:
    inline static const std::vector<int> FIRST_SYMBOLS{12, 1, 3, 4,  5, 4, 10, 11, 8, 9,
                                                       4,  6, 1, 10, 9, 5, 11, 2,  8, 8};

    void setStickyElementList(const ReelStrips& strips) override { stickyElementList = strips; }

    std::size_t resultSize() const override { return static_cast<std::size_t>(columnCount()); }
    int getSpinResult(int column, int row) const override;
    int getSpinResultFromStrip(int column, int row, bool withResult = false,
                               std::optional<int> wantedFeature = {}) const override;
    void setSpinResult(std::vector<int> result, std::size_t showElementCount) override;
    // Returns the symbols instead of the offsets, because the strips may differ the next time.
    std::vector<int> getUserResult() const override;

    std::vector<int> restoreResult;    // symbols shown while there are no offsets
    std::vector<int> stickyWildCells;  // cells with sticky wilds, row by row from 0

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;
};

SlotsStickyStateManager& stickyState();

}  // namespace slots
