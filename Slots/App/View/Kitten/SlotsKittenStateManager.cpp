#include "Slots/App/View/Kitten/SlotsKittenStateManager.h"

#include <algorithm>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/StateAs.h"

namespace slots {
namespace {
constexpr int HIDDEN = SLOTS_MAGIC_ITEM;
const bool registered = SlotsMachineType::add<SlotsKittenStateManager>(
    {.id = 7,
     .view = "SlotsKittenGameView",
     .initialSymbols = {0,      1,      4, 4, 2,      HIDDEN, HIDDEN, 4,  5, HIDDEN,
                        HIDDEN, HIDDEN, 6, 4, HIDDEN, HIDDEN, HIDDEN, 11, 6, HIDDEN}});
}  // namespace

void SlotsKittenStateManager::spinWebCompleted(const SpinResult& result) {
    SpinResult shown = result;
    shown.elementResultList = hideCoveredCells(result.elementResultList);
    SlotsBaseStateManager::spinWebCompleted(shown);
}

void SlotsKittenStateManager::applyFeature(std::optional<int> mode, const std::vector<int>& values) {
    criticalMulti = mode.value_or(criticalMulti);
    if (values.size() < 3) return;
    multiplier = values[0];
    freeSpinAddCount = values[1];
    bonusPay = values[2];
}

std::vector<int> SlotsKittenStateManager::hideCoveredCells(std::vector<int> grid) const {
    const auto columns = static_cast<std::size_t>(columnCount());
    for (std::size_t cell = columns; cell < grid.size(); ++cell) {
        if (grid[cell % columns] <= machineConfig->bonusElementId) grid[cell] = SLOTS_MAGIC_ITEM;
    }
    return grid;
}

SlotsKittenAwardType SlotsKittenStateManager::checkAwardType() const {
    int run = 0;
    while (run < 5 && hasFriend(run + 1)) ++run;
    if (run < 3) return SlotsKittenAwardType::noAward;
    if (run == 4 && topSymbol(5) == machineConfig->bonusElementId) return SlotsKittenAwardType::freeSpin;
    bool isEqual = run == 5;
    for (int column = 2; column <= run; ++column) isEqual = isEqual && topSymbol(column) == topSymbol(1);
    return isEqual ? SlotsKittenAwardType::fiveKind : SlotsKittenAwardType::moreThanThree;
}

bool SlotsKittenStateManager::haveScattersWon() const {
    return std::ranges::count(spinResult, machineConfig->scatterElementId) >= 3;
}

bool SlotsKittenStateManager::isItemCritical() const {
    return hasFriend(1) && hasFriend(2) && hasFriend(3) && hasFriend(4);
}

bool SlotsKittenStateManager::isNeedShowCritical() const {
    return hasFriend(5);
}

SlotsKittenStateManager& kittenState() {
    return stateAs<SlotsKittenStateManager>();
}

}  // namespace slots
