#pragma once

#include "Slots/App/View/TallSymbols/SlotsTallSymbolStateManager.h"

namespace slots {

// Adjacent princes and princesses in one row, which "marry" and become wild. Both symbols are two cells tall.
struct MarriedSymbols {
    int row = 0;  // row of the symbols' upper cells
    int column = 0;
    int columns = 0;

    bool operator==(const MarriedSymbols&) const = default;
};

// State of the machines on which adjacent princes and princesses marry and become wild.
class SlotsPrinceStateManager : public SlotsTallSymbolStateManager {
  public:
    // Returns the groups of married symbols. Columns without a tall symbol are skipped.
    std::vector<MarriedSymbols> weddings() const;

    // Returns the run that is animated for the win. There is none if symbols on the first reel have married,
    // as the wedding has its own animation.
    std::optional<TallSymbolRun> winningRun() const override;

    std::vector<int> featureStrips;  // columns with married symbols, from 0

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& strips) override;

  private:
    // Returns the row of the uppermost tall symbol in the column, or 0 if there is none.
    int getFeatureItemRowNum(int column) const;
};

}  // namespace slots
