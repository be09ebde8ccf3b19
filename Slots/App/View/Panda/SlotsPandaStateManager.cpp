#include "Slots/App/View/Panda/SlotsPandaStateManager.h"

#include <set>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/View/Panda/SlotsPandaLetters.h"

namespace slots {
namespace {

const bool registered = SlotsMachineType::add<SlotsPandaStateManager>(
    {.id = 8,
     .view = "SlotsPandaGameView",
     .initialSymbols = {2, 0, 11, 15, 2, 4, 3, 1, 19, 1, 14, 3, 17, 0, 16}});

}  // namespace

void SlotsPandaStateManager::applyFeature(std::optional<int>, const std::vector<int>& strips) {
    featureStrips = strips;
}

void SlotsPandaStateManager::restoreFeature(int, const std::vector<int>& strips) {
    featureStrips.clear();
    featureElementIdList = strips;
}

void SlotsPandaStateManager::collectWildSymbols() {
    const auto added = featureStrips.empty() ? featureElementIdList
                                             : SlotsPandaLetters::symbolsUnder(featureStrips, spinResult);
    std::set<int> all(wildSymbols.begin(), wildSymbols.end());
    all.insert(added.begin(), added.end());
    wildSymbols.assign(all.begin(), all.end());
}

}  // namespace slots
