#pragma once

#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/View/Kitten/SlotsKittenConfig.h"

namespace slots {

enum class SlotsKittenAwardType { noAward, freeSpin, fiveKind, moreThanThree };

// State of machines whose tall symbols fill whole columns: the id is in the top row, and the cells below are
// hidden.
class SlotsKittenStateManager : public SlotsBaseStateManager {
  public:
    void spinWebCompleted(const SpinResult& result) override;

    // Returns the award for the row of friend symbols that begins in the first column.
    SlotsKittenAwardType checkAwardType() const;
    // Whether the multiplier in the fifth column applies: each of the first four columns has a friend symbol.
    bool isItemCritical() const;
    // Whether the fifth column shows the multiplier.
    bool isNeedShowCritical() const;
    bool haveScattersWon() const;

    int criticalMulti = 0;
    int multiplier = 0;        // of the free spins
    int freeSpinAddCount = 0;  // number of free spins won with this multiplier
    // Pay for each friend symbol of the third kind in free spins, in hundredths of the total bet.
    int bonusPay = 0;

  protected:
    void applyFeature(std::optional<int> mode, const std::vector<int>& values) override;

  private:
    int topSymbol(int column) const { return getSpinResult(column, 1); }
    bool hasFriend(int column) const { return topSymbol(column) < machineConfig->bonusElementId; }
    std::vector<int> hideCoveredCells(std::vector<int> grid) const;
};

// Returns the current state. Valid only inside a machine of this type.
SlotsKittenStateManager& kittenState();

}  // namespace slots
