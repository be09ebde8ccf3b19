#include "Slots/App/View/Adventure/SlotsAdventureStateManager.h"

#include <cmath>

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/SlotsMachineType.h"
#include "Slots/App/StateAs.h"

namespace slots {
namespace {

const bool registered = SlotsMachineType::add<SlotsAdventureStateManager>(
    {.id = 6,
     .view = "SlotsAdventureGameView",
     .stripsForShow = {{0, 5, 3, 7, 1, 6, 4, 8, 2, 5, 0, 7, 3, 6, 1, 8},
                       {4, 7, 0, 6, 2, 8, 5, 1, 3, 7, 4, 6, 0, 8, 2, 5},
                       {6, 2, 8, 4, 0, 7, 3, 5, 1, 6, 8, 2, 4, 7, 3, 5},
                       {1, 8, 5, 3, 6, 0, 7, 2, 4, 8, 1, 5, 6, 3, 7, 0},
                       {3, 6, 1, 8, 5, 2, 7, 0, 4, 6, 3, 8, 1, 5, 7, 2}},
     .initialSymbols = {12, 1, 4, 9, 3, 0, 6, 11, 10, 2, 5, 7, 0, 0, 8}});

const ReelStrips FIRE_STRIPS{
    {1,  12, 10, 3, 12, 10, 5, 12, 4, 11, 8, 0, 7, 12, 4, 6, 10, 1,  9, 7,  8, 2,
     12, 10, 3,  6, 12, 11, 8, 10, 6, 10, 0, 9, 7, 12, 5, 8, 11, 10, 2, 12, 8, 9},
    {1,  12, 0,  3, 12, 10, 5, 8,  4, 11, 8,  0,  7, 4, 6, 1, 7, 12, 8, 2, 7,  10, 3,  6, 12,
     11, 1,  10, 6, 2,  0,  7, 12, 5, 4,  12, 10, 2, 8, 9, 6, 5, 10, 8, 3, 10, 7,  12, 9},
    {1,  4,  12, 3,  10, 8, 5,  3, 4, 0, 8, 12, 7,  4, 12, 7, 1, 9, 7, 8,  2, 5, 10, 3,  6,
     12, 11, 1,  10, 6,  2, 10, 7, 6, 0, 4, 11, 10, 2, 8,  9, 6, 5, 0, 12, 6, 8, 7,  12, 9},
    {3, 4, 12, 2, 10, 8,  5,  2, 9, 7,  0, 8, 12, 3, 10, 7, 11, 4,  10, 6,
     1, 9, 5,  8, 0,  10, 12, 5, 1, 12, 7, 1, 10, 8, 6,  0, 8,  12, 10, 9},
    {3, 4, 12, 2, 10, 8, 5, 2,  9,  7, 0, 8,  12, 3, 2,  6, 11,
     4, 9, 6,  1, 12, 2, 0, 10, 12, 5, 2, 12, 7,  1, 10, 9}};

const ReelStrips ICE_STRIPS{
    {1, 3, 5, 10, 2, 1, 0, 5, 1, 12, 7, 0, 9,  1, 0, 5, 1, 0, 12, 2,
     5, 0, 6, 2,  5, 0, 2, 1, 5, 2,  0, 4, 12, 5, 4, 0, 8, 3, 5,  9},
    {1, 3, 5,  10, 2, 1, 0, 10, 5, 1, 9, 7,  0, 1, 0, 5, 12, 1, 6, 2, 5, 1, 0,
     2, 5, 10, 0,  2, 1, 9, 5,  2, 0, 4, 12, 5, 4, 0, 8, 3,  4, 0, 2, 5, 9},
    {1,  2, 5, 8, 2, 1, 0, 10, 7, 1, 2, 3,  9, 0, 1, 2,  12, 5, 1,  6,
     12, 2, 5, 0, 8, 1, 9, 5,  2, 0, 6, 12, 0, 5, 4, 10, 5,  0, 10, 9},
    {10, 12, 7, 8, 12, 1, 8,  10, 7,  6,  2, 7, 12, 10, 6, 7,  8, 10, 6, 0,  9, 12, 7,  8,
     10, 8,  6, 9, 7,  5, 10, 8,  12, 10, 6, 8, 9,  3,  7, 12, 6, 10, 4, 12, 8, 6,  12, 9},
    {9, 9, 9, 9, 9, 9, 9, 9, 9}};

}  // namespace

void SlotsAdventureStateManager::spinWebCompleted(const SpinResult& result) {
    if (result.userJackpotPercent)
        userJackpotPercent = static_cast<int>(std::floor(*result.userJackpotPercent));
    SlotsBaseStateManager::spinWebCompleted(result);

    winCount = win() > 0 ? winCount + 1 : 0;
    loseCount = win() > 0 ? 0 : loseCount + 1;
}

void SlotsAdventureStateManager::restoreFreeSpinCount(const RoomState& info) {
    SlotsBaseStateManager::restoreFreeSpinCount(info);
    userJackpotPercent = static_cast<int>(std::floor(info.jackpotPercent));
}

void SlotsAdventureStateManager::applyFeature(std::optional<int> mode, const std::vector<int>& strips) {
    if (freeSpins_ && mode) featureMode = mode;
    featureStrips = strips;
    // The blue dragon freezes the last reel when it wins the duel. That result doesn't list the reel yet.
    if (featureMode == BlueDragon && featureStrips.empty()) featureStrips.push_back(4);
}

void SlotsAdventureStateManager::resumeSpinResult() {
    SlotsBaseStateManager::resumeSpinResult();
    featureMode.reset();
}

const std::vector<int>* SlotsAdventureStateManager::displayStrip(int column,
                                                                 std::optional<int> wantedFeature) const {
    const std::vector<int>* plain = SlotsBaseStateManager::displayStrip(column, wantedFeature);
    const ReelStrips& strips = wantedFeature == RedDragon ? FIRE_STRIPS : ICE_STRIPS;
    const auto index = static_cast<std::size_t>(column - 1);
    return plain && wantedFeature && index < strips.size() ? &strips[index] : plain;
}

SlotsAdventureStateManager& adventureState() {
    return stateAs<SlotsAdventureStateManager>();
}

}  // namespace slots
