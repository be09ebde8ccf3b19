/*
 * Lets the player choose among free-spin offers that differ in spins and multiplier. A trigger
 * opens the choice, takeOffer closes it and stores what was taken, and restoreFreeSpinCount
 * rebuilds either state when the player returns.
 */
#include "Slots/App/Controller/StateManager/SlotsClassicStateManager.h"

#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsMachineType.h"
#include "engine/base/Json.h"

namespace slots {
namespace {
const bool registered =
    SlotsMachineType::add<SlotsClassicStateManager>({.id = 3, .room = {.view = "SlotsClassicGameView"}});
}

void SlotsClassicStateManager::checkFreespinInResult(int newFreeSpins) {
    isChoiceOpen_ = newFreeSpins > 0;
}

// The server tells by the mode what was chosen before, from 1.
void SlotsClassicStateManager::restoreFreeSpinCount(const RoomState& info) {
    SlotsBaseStateManager::restoreFreeSpinCount(info);
    // Mode 0 with free spins pending means that the player has not chosen yet, so the count is set
    // to 0 until they do.
    isChoiceOpen_ = info.featureNum > 0 && info.featureMode == 0;
    if (isChoiceOpen_) chooseFreeSpins(0);
    // Modes count from 1 and offers from 0, so mode 2 reads the offer at index 1.
    if (info.featureMode > 0) freeSpinRatio_ = offer(info.featureMode - 1).multiplier;
}

void SlotsClassicStateManager::takeOffer(int level) {
    const Offer taken = offer(level);
    isChoiceOpen_ = false;
    freeSpinRatio_ = taken.multiplier;
    chooseFreeSpins(taken.spins);
}

// Few ask, so the machine's file is read when they do.
SlotsClassicStateManager::Offer SlotsClassicStateManager::offer(int level) const {
    const std::string path = SlotsMachineConfig::fileOf(roomName());
    const Json file = parseJson(Engine::get().files().read(path).value_or("{}"), path);
    const Json offers = jsonValue(file, "FreeSpinOffers", Json::array());
    // A negative level becomes a huge index, so the check below covers both ends. A missing file
    // or list leads there too.
    const auto place = static_cast<std::size_t>(level);
    if (place >= offers.size()) return {};
    return {jsonValue(offers[place], "spins", 0), jsonValue(offers[place], "multiplier", 1)};
}

SlotsClassicStateManager& classicState() {
    // The cast is unchecked, so call this only while the current machine is of this type.
    return static_cast<SlotsClassicStateManager&>(state());
}

std::vector<int> SlotsClassicStateManager::getDefaultSpinResult() const {
    return {11, 5, 5, 1, 11, 6, 2, 3, 4};
}

}  // namespace slots
