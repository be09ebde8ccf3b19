#include "Slots/App/View/Prince/SlotsPrinceStateManager.h"

#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {
const bool registered = SlotsMachineType::add<SlotsPrinceStateManager>(
    {.id = 9,
     .view = "SlotsPrinceGameView",
     .initialSymbols = {12, 1, 4, 9, 3, 0, 6, 11, 10, 2, 5, 7, 0, 0, 8}});
}

void SlotsPrinceStateManager::applyFeature(std::optional<int>, const std::vector<int>& strips) {
    featureStrips = strips;
}

int SlotsPrinceStateManager::getFeatureItemRowNum(int column) const {
    for (int row = 1; row <= rowCount(); ++row) {
        if (machineConfig->isTall(getSpinResult(column, row))) return row;
    }
    return 0;
}

std::optional<TallSymbolRun> SlotsPrinceStateManager::winningRun() const {
    const bool isFirstColumnWild = !featureStrips.empty() && featureStrips.front() == 0;
    return isFirstColumnWild ? std::nullopt : SlotsTallSymbolStateManager::winningRun();
}

std::vector<MarriedSymbols> SlotsPrinceStateManager::weddings() const {
    std::vector<MarriedSymbols> groups;
    Cell previous{};
    for (const int strip : featureStrips) {
        const Cell here{strip + 1, getFeatureItemRowNum(strip + 1)};
        const bool isNeighbour = here.col == previous.col + 1 && here.row == previous.row;
        previous = here;
        if (here.row == 0) continue;
        if (isNeighbour && !groups.empty()) {
            ++groups.back().columns;
        } else {
            groups.push_back({here.row, here.col, 1});
        }
    }
    return groups;
}

}  // namespace slots
