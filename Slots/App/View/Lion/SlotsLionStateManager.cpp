#include "Slots/App/View/Lion/SlotsLionStateManager.h"

#include <algorithm>

#include "Common/GameLog.h"
#include "Slots/App/Controller/SlotsMachineType.h"

namespace slots {
namespace {

const bool registered = SlotsMachineType::add<SlotsLionStateManager>(
    {.id = 4, .view = "SlotsLionGameView", .initialSymbols = SlotsStickyStateManager::FIRST_SYMBOLS});

// Strips that are shown until those of the server are received.
const ReelStrips FIRST_STRIPS{
    {2, 1, 12, 12, 12, 12, 12, 3, 11, 4,  6, 5, 10, 2, 11, 4, 8, 5, 6, 5,  10, 2, 8,
     3, 7, 5,  8,  2,  6,  4,  7, 2,  10, 3, 6, 4,  8, 3,  6, 5, 7, 3, 11, 2,  0},
    {2, 1, 12, 12, 12, 12, 12, 3, 6, 0,  11, 2, 10, 0, 7, 4, 8, 0,  7, 4,  10, 2, 8,
     4, 7, 5,  8,  2,  6,  4,  7, 0, 10, 3,  6, 0,  8, 4, 6, 0, 10, 4, 11, 2,  9},
    {2, 1, 12, 12, 12, 12, 12, 3,  10, 0, 11, 5, 10, 3, 6, 4, 8, 5,  6, 5, 10, 4, 8, 3, 7,
     5, 8, 1,  6,  4,  7,  1,  10, 3,  6, 5,  8, 3,  6, 5, 7, 1, 11, 4, 7, 3,  4, 7, 4, 9},
    {4,  2, 12, 12, 12, 12, 12, 5, 10, 0, 6,  8, 2, 7, 10, 1, 8, 5,
     10, 1, 8,  4,  6,  0,  10, 1, 8,  3, 10, 2, 8, 3, 7,  0, 9},
    {4, 2, 12, 12, 12, 12, 12, 3, 7, 0, 6, 5, 3, 8, 1, 7, 3, 5, 8, 1, 6, 4, 10, 0, 3, 8, 2, 10, 3, 9}};

}  // namespace

void SlotsLionStateManager::init() {
    SlotsStickyStateManager::init();
    setStickyElementList(FIRST_STRIPS);
}

void SlotsLionStateManager::setStickyElementList(const ReelStrips& strips) {
    printAppStateFunctionCallLog("SlotsStickyStateManager:setStickyElementList");
    stickyElementList = strips;
    addedWilds_ = 0;
}

void SlotsLionStateManager::setAddedWilds(int wilds) {
    // Adds none to the first strip, like the server.
    for (std::size_t index = 1; index < stickyElementList.size(); ++index) {
        auto& strip = stickyElementList[index];
        strip.resize(strip.size() + static_cast<std::size_t>(wilds - addedWilds_),
                     machineConfig->wildElementId);
    }
    addedWilds_ = wilds;
}

// In the result of a free spin, `mode` is the number of added wilds. It includes those of spins whose
// response was lost.
void SlotsLionStateManager::applyFeature(std::optional<int> mode, const std::vector<int>&) {
    setAddedWilds(std::max(mode.value_or(0), 0));
}

bool SlotsLionStateManager::freeSpin() {
    if (!SlotsStickyStateManager::freeSpin()) return false;
    setAddedWilds(addedWilds_ + 1);
    return true;
}

// Also restores the original strips, as the restored symbols are positions on them.
void SlotsLionStateManager::resumeSpinResult() {
    SlotsStickyStateManager::resumeSpinResult();
    recoverStrip();
}

void SlotsLionStateManager::refundFreeSpin() {
    SlotsStickyStateManager::refundFreeSpin();
    setAddedWilds(std::max(addedWilds_ - 1, 0));
}

}  // namespace slots
