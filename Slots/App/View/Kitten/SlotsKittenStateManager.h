#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Kitten/SlotsKittenConfig.h"

namespace slots {

enum class SlotsKittenAwardType { noAward, freeSpin, fiveKind, moreThanThree };

// Large symbols fill whole columns: the id stands in the top row, the cells below are hidden.
class SlotsKittenStateManager : public SlotsBaseStateManager {
  public:
    void spinWebCompleted(const SpinResult& result) override;

    // What the run of column-high symbols from the first column on is worth.
    SlotsKittenAwardType checkAwardType() const;
    // The first four columns are column-high, so that the multiplier counts.
    bool isItemCritical() const;
    // The fifth column shows the multiplier.
    bool isNeedShowCritical() const;

    int criticalMulti = 0;
    int multiplier = 0;        // of the free games
    int freeSpinAddCount = 0;  // that the last feature has brought
    int bonusPay = 0;          // for each third friend that lands in them, in hundredths of the stake
    SlotsKittenAwardType awardType = SlotsKittenAwardType::noAward;
    int scatterCount = 0;
    bool haveScattersWon() const { return scatterCount >= 3; }

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& values) override;

  private:
    int topSymbol(int column) const { return getSpinResult(column, 1); }
    bool isColumnHigh(int column) const { return topSymbol(column) < machineConfig->bonusElementId; }
    std::vector<int> hideCoveredCells(std::vector<int> grid) const;
};

// Only inside a machine of this type.
SlotsKittenStateManager& kittenState();

}  // namespace slots
