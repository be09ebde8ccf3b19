/*
 * Registers machine type 10 with its pages, takes the feature ratio from each spin result, and
 * translates a free-spin mode into its number of games.
 */
#include "Slots/App/Controller/StateManager/SlotsFiveDragonStateManager.h"

#include <array>

#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {
const bool registered = SlotsMachineType::add<SlotsFiveDragonStateManager>(
    {.id = 10,
     .room = {.view = "SlotsFiveDragonGameView",
              .startPage = SlotsFreeSpinPage::opening("SlotsFiveDragonFreeSpinStartViewLocalized"),
              .endPage = SlotsFreeSpinPage::closing("SlotsFiveDragonFreeSpinEndViewLocalized"),
              .payTable = {"SlotsFiveDragonPayTableWidget"}}});
// Indexed by mode - 1, so the order decides which mode gets which count.
constexpr std::array FREE_GAMES{25, 15, 10, 5};
}  // namespace

void SlotsFiveDragonStateManager::spinWebCompleted(const SpinResult& result) {
    // Exactly one value counts as a ratio: a list with just 8 gives 8, while a missing, empty or
    // longer list gives 0, which also removes the ratio of the spin before.
    const bool hasRatio = result.featureStrips && result.featureStrips->size() == 1;
    featureRatio = hasRatio ? result.featureStrips->front() : 0;
    SlotsBaseStateManager::spinWebCompleted(result);
}

std::optional<int> SlotsFiveDragonStateManager::getFreeGamesCount(int mode) const {
    // Modes run from 1 to 4: mode 1 gives 25 games and mode 4 gives 5.
    if (mode < 1 || mode > static_cast<int>(FREE_GAMES.size())) return std::nullopt;
    return FREE_GAMES[static_cast<std::size_t>(mode - 1)];
}

std::vector<int> SlotsFiveDragonStateManager::getDefaultSpinResult() const {
    return {0, 1, 1, 14, 9, 7, 11, 3, 6, 5, 4, 2, 5, 0, 15};
}

}  // namespace slots
