#pragma once

#include "Slots/App/View/TallSymbols/SlotsTallSymbolStateManager.h"

namespace slots {

// Tall symbols that marry together: level, in neighbouring columns.
struct MarriedSymbols {
    int row = 0;  // of their upper cells
    int column = 0;
    int columns = 0;

    bool operator==(const MarriedSymbols&) const = default;
};

// Tall symbols marry and turn wild.
class SlotsPrinceStateManager : public SlotsTallSymbolStateManager {
  public:
    // Columns without a tall symbol join no party.
    std::vector<MarriedSymbols> weddings() const;

    // Who has married on the first reel is wild, and celebrates as such.
    std::optional<TallSymbolRun> winningRun() const override;

    std::vector<int> featureStrips;  // the wild columns, from 0

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;

  private:
    // Row of the uppermost tall symbol in the column, 0 when there is none.
    int getFeatureItemRowNum(int column) const;
};

}  // namespace slots
