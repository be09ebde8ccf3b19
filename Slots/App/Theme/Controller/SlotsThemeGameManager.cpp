/*
 * Turns the edition's configuration into answers about worlds, bets and unlocks, and builds spins
 * from them. The bet is stored as a position, not as an amount: bets() picks the list for the
 * player's current level and amounts are looked up there each time, so a new level can change the
 * bet without a call to this class. The current world is kept by name and resolved to an id and a
 * scene when a hall is opened. spinRequest() needs a running state manager, while getTotalBet()
 * and the jackpot bets also work without one.
 */
#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"

#include <algorithm>

#include "Common/GameLog.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Command/SlotsCommand.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "host/packs/ResourceUserDefault.h"
#include "host/packs/SlotsResourcePackManager.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

constexpr Chips MIN_BET = 250;
constexpr const char* BUNDLED_VERSION = "4.0.1";  // of the machine that comes with the program

// Returns the value for a level: that of the highest entry up to this level.
template <class Value>
const Value* atLevel(const std::map<int, Value>& values, int level) {
    // upper_bound() stops at the first entry above the level, so the entry before it applies. With
    // entries for 1, 10 and 20, level 15 stops at 20 and gives the value of 10. Level 0 stops at
    // the first entry, which has none before it, and gives null.
    const auto next = values.upper_bound(level);
    return next == values.begin() ? nullptr : &std::prev(next)->second;
}

template <class List, class Value, class Member>
auto findBy(const List& list, const Value& value, Member member) {
    // The result points into the list itself. That works here because the lists belong to
    // gameConfig, which is const and lives as long as the manager.
    const auto found = std::ranges::find(list, value, member);
    return found == list.end() ? nullptr : &*found;
}

}  // namespace

SlotsThemeGameManager& themeGame() {
    // The cast to a reference throws std::bad_cast if the running edition has no themed worlds.
    return dynamic_cast<SlotsThemeGameManager&>(edition());
}

SlotsThemeGameManager::SlotsThemeGameManager(const std::string& edition)
    : gameConfig(SlotsThemeGameConfig::read(edition)) {}

void SlotsThemeGameManager::initMachineInfo() const {
    const std::string& machine = gameConfig.defaultMachine;
    auto& packs = host::ResourceUserDefault::sharedInstance();
    const bool isUpdated = host::SessionManager::sharedManager().getFirstLaunchForUpdate();
    if (isUpdated) host::SlotsResourcePackManager::sharedInstance().removeResourcePack(machine);
    // With isUpdated set, the bundled version replaces whatever was recorded, as the pack was just
    // removed. Otherwise a recorded version is kept and only an empty one is filled in.
    if (isUpdated || packs.getDownloadedVersion(machine).empty())
        packs.setDownloadedVersion(machine, BUNDLED_VERSION);
}

// ---- worlds ----------------------------------------------------------------------------------------------

const SlotsThemeWorldConfig* SlotsThemeGameManager::getWorldConfigById(int id) const {
    const auto found = gameConfig.worldTable.find(id);
    // unlockedMap is the highest id that is returned, even if the table has worlds beyond it.
    return id > gameConfig.unlockedMap || found == gameConfig.worldTable.end() ? nullptr : &found->second;
}

const SlotsThemeWorldConfig* SlotsThemeGameManager::getWorldConfigByName(const std::string& worldName) const {
    const SlotsThemeWorldInfo* world = getWorldInfoByName(worldName);
    // at() throws for a missing id, so each world in worldInfo needs an entry in worldTable.
    // unlockedMap isn't checked here, unlike in getWorldConfigById().
    return world ? &gameConfig.worldTable.at(world->id) : nullptr;
}

const SlotsThemeWorldInfo* SlotsThemeGameManager::getWorldInfoById(int id) const {
    return findBy(gameConfig.worldInfo, id, &SlotsThemeWorldInfo::id);
}

const SlotsThemeWorldInfo* SlotsThemeGameManager::getWorldInfoByName(const std::string& worldName) const {
    return findBy(gameConfig.worldInfo, worldName, &SlotsThemeWorldInfo::worldName);
}

std::string SlotsThemeGameManager::getWorldEntranceInfoByName(const std::string& worldName) const {
    return "SlotsTheme" + worldName + ".png";
}

int SlotsThemeGameManager::getCurrentWorldId() const {
    const SlotsThemeWorldInfo* world = getWorldInfoByName(currentWorldName_);
    // A name that is unknown or not set yet leads to world 1.
    return world ? world->id : 1;
}

std::string SlotsThemeGameManager::getCurrentWorldScene() const {
    const SlotsThemeWorldInfo* world = getWorldInfoById(getCurrentWorldId());
    return world ? world->sceneName : "";
}

void SlotsThemeGameManager::replaceScene(const std::string& sceneName, const SceneArgs& args) {
    // The registry holds a function that makes the scene. With an unknown name the running scene
    // stays and only the log tells.
    if (const auto* make = Scenes::all().find(sceneName))
        Engine::get().director().replaceScene((*make)(args));
    else
        printGameErrorLog("unknown world scene {}", sceneName);
}

void SlotsThemeGameManager::openFirstWorld() {
    if (const SlotsThemeWorldInfo* first = getWorldInfoById(1)) replaceScene(first->sceneName);
}

int SlotsThemeGameManager::unlockLevel(int worldId, const SlotsThemeMachine& machine) {
    // minLevel counts within the world. With 50 levels per world, a machine with minLevel 10 in
    // world 3 opens at 2 * 50 + 10 = 110.
    return (worldId - 1) * LEVELS_PER_WORLD + machine.minLevel;
}

// ---- level and bet ---------------------------------------------------------------------------------------

int SlotsThemeGameManager::getCurrentLevel() const {
    return gameData().playerUnlockLevel();
}

const std::vector<Chips>& SlotsThemeGameManager::bets() const {
    // Lets the function return a reference even if the level is below the first list.
    static const std::vector<Chips> none;
    const auto* list = atLevel(gameConfig.betList, getCurrentLevel());
    return list ? *list : none;
}

Chips SlotsThemeGameManager::getBetMax() const {
    return bets().empty() ? 10'000 : bets().back();
}

Chips SlotsThemeGameManager::getBetByLevel(int position) const {
    // A position outside the list gives a bet of 1, never 0. This also covers an empty list.
    const bool isListed = position >= 1 && position <= static_cast<int>(bets().size());
    return isListed ? nth(bets(), position) : 1;
}

int SlotsThemeGameManager::getCurrentBetCount() const {
    // The count must not be 0, because addBet() divides by it. The 5 also lets the initial
    // position of 5 stand while there is no list.
    return bets().empty() ? 5 : static_cast<int>(bets().size());
}

int SlotsThemeGameManager::checkHighRoller() const {
    // -1 means that the level is below the first entry.
    const int* multiple = atLevel(gameConfig.highRollerBet, getCurrentLevel());
    return multiple ? *multiple : -1;
}

int SlotsThemeGameManager::highRollerLevel() const {
    // The map is sorted by level, so its first key is the lowest level with a multiple.
    return gameConfig.highRollerBet.empty() ? -1 : gameConfig.highRollerBet.begin()->first;
}

Chips SlotsThemeGameManager::getTotalBet() const {
    return app().stateManager ? getBet() * state().highRollerMultiple() : getBet();
}

Chips SlotsThemeGameManager::getTotalBet(const SlotsBaseStateManager&) const {
    return getTotalBet();
}

// ---- halls and machines ----------------------------------------------------------------------------------

void SlotsThemeGameManager::openHall(const SceneArgs& hall) {
    replaceScene(hall.worldScene.empty() ? getCurrentWorldScene() : hall.worldScene, hall);
}

void SlotsThemeGameManager::leaveMachine(const std::string&) const {
    post(BackToSlotsThemeSmallHallScene{});
}

// Every tenth level unlocks the next machine of a world, every fiftieth the next world.
const SlotsMachineInfo* SlotsThemeGameManager::machineUnlockedByLevel() const {
    const int level = getCurrentLevel();
    // With 50 levels per world and 10 per machine, level 120 gives world 120 / 50 + 1 = 3 and
    // index 20 / 10 = 2, its third machine. Level 50 gives index 0 of world 2. The index runs from
    // 0 to 4, and at() throws if the world lists fewer machines.
    const SlotsThemeWorldConfig* world = getWorldConfigById(level / LEVELS_PER_WORLD + 1);
    if (level % LEVELS_PER_MACHINE != 0 || !world) return nullptr;
    const auto index = static_cast<std::size_t>(level % LEVELS_PER_WORLD / LEVELS_PER_MACHINE);
    return gameData().getMachineInfoByName(world->UIConfig.NormalConfig.at(index).name);
}

std::vector<Chips> SlotsThemeGameManager::getSlotsJackpotMinBet(const std::string& machineName) const {
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(machineName);
    const int jackpotCount = machine ? machine->jackpots : 0;
    const Chips factor = app().stateManager ? state().highRollerMultiple() : 1;
    std::vector<Chips> minBets;
    // The last jackpot takes the highest bet, and each one before it the bet one position lower.
    // With 8 bets and 3 jackpots the positions are 6, 7 and 8. If there are more jackpots than
    // bets, the positions below 1 give a bet of 1.
    for (int jackpot = 1; jackpot <= jackpotCount; ++jackpot)
        minBets.push_back(getBetByLevel(getCurrentBetCount() - (jackpotCount - jackpot)) * factor);
    return minBets;
}

// Restores the bet of the last visit. The player's level may have another list now: then the next higher bet
// is selected. All lines are always played.
void SlotsThemeGameManager::restoreUserHabit(SlotsBaseStateManager& state, Chips bet) {
    state.betSelection.selectMaxLines();
    // A saved bet outside the allowed range is replaced by the second bet of the list. The upper
    // limit also keeps the search below from running past the end of a list.
    if (bet < MIN_BET || bet > getBetMax()) bet = getBetByLevel(2);
    // Needs a list in ascending order. With 250, 500 and 1000, a saved bet of 300 finds 500 at
    // index 1, which is position 2.
    betIndex_ = static_cast<int>(std::ranges::lower_bound(bets(), bet) - bets().begin()) + 1;
}

// Splits the total bet into a line bet and the remainder of that division.
SpinRequest SlotsThemeGameManager::spinRequest() const {
    const int multiple = state().highRollerMultiple();
    const Chips total = getBet() * multiple;
    // Must not be 0, as the total is divided by it. A total of 1000 with 30 credits gives a line
    // bet of 33 and a remainder of 10, and 33 * 30 + 10 is 1000 again, so no chips are lost in the
    // division.
    const Chips credits = state().creditsPerSpin();
    return {.bet = total / credits,
            .line = state().spinLines(),
            .multiple = multiple,
            .clientType = gameConfig.channel,
            .revise = total % credits};
}

void SlotsThemeGameManager::startSpin() {
    SpinRequest spin = spinRequest();
    // The exchange clears the forced outcome, so that it applies to this spin only.
    spin.test = std::exchange(state().forcedOutcome, {});
    state().slotsCommand.spinOnce(spin);
}

void SlotsThemeGameManager::logRefusedSpin() const {
    // Computed again from the current bet and state, so it matches the refused spin only as long
    // as neither has changed since.
    const SpinRequest spin = spinRequest();
    printSpinErrorLog("[bet:{}] [line:{}] [multiple:{}] [clent:{}] [revise:{}]", spin.bet, spin.line,
                      spin.multiple.value_or(1), spin.clientType.value_or(0), spin.revise.value_or(0));
}

}  // namespace slots
