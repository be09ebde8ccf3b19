#include "Slots/App/Theme/Controller/SlotsThemeGameManager.h"

#include <algorithm>

#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "Slots/App/Theme/Controller/SlotsThemeResourceManager.h"
#include "host/packs/ResourceUserDefault.h"
#include "host/packs/SlotsResourcePackManager.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

constexpr Chips LEAST_BET = 250;

// What holds at that level: the entry with the highest level up to it.
template <class Value>
const Value* atLevel(const std::map<int, Value>& values, int level) {
    const auto next = values.upper_bound(level);
    return next == values.begin() ? nullptr : &std::prev(next)->second;
}

template <class List, class Value, class Member>
auto findBy(const List& list, const Value& value, Member member) {
    const auto found = std::ranges::find(list, value, member);
    return found == list.end() ? nullptr : &*found;
}

bool hasMachine(const SlotsThemeWorldConfig& world, const std::string& machineName) {
    return findBy(world.UIConfig.NormalConfig, machineName, &SlotsThemeMachine::name) != nullptr;
}

std::string betKey(const SlotsBaseStateManager& state) {
    return "SlotsTheme" + state.roomName() + "UserBet";
}

std::string levelKey(const SlotsBaseStateManager& state) {
    return betKey(state) + "Level";
}

}  // namespace

SlotsThemeGameManager& themeGame() {
    return dynamic_cast<SlotsThemeGameManager&>(edition());
}

SlotsThemeGameManager::SlotsThemeGameManager(const std::string& edition)
    : gameConfig(SlotsThemeGameConfig::read(edition)) {}

void SlotsThemeGameManager::initMachineInfo() const {
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(gameConfig.defaultMachine);
    if (!machine) return;
    if (host::SessionManager::sharedManager().getFirstLaunchForUpdate())
        host::SlotsResourcePackManager::sharedInstance().removeResourcePack(machine->machineName);
    host::ResourceUserDefault::sharedInstance().setDownloadedVersion(machine->machineName,
                                                                     machine->machineVersion);
}

// ---- worlds ----------------------------------------------------------------------------------------------

const SlotsThemeWorldConfig* SlotsThemeGameManager::getWorldConfigById(int id) const {
    const auto found = gameConfig.worldTable.find(id);
    return id > gameConfig.unlockedMap || found == gameConfig.worldTable.end() ? nullptr : &found->second;
}

const SlotsThemeWorldConfig* SlotsThemeGameManager::getWorldConfigByName(const std::string& worldName) const {
    const SlotsThemeWorldInfo* world = getWorldInfoByName(worldName);
    return world ? &gameConfig.worldTable.at(world->id) : nullptr;
}

const SlotsThemeWorldInfo* SlotsThemeGameManager::getWorldInfoById(int id) const {
    return findBy(gameConfig.worldInfo, id, &SlotsThemeWorldInfo::id);
}

const SlotsThemeWorldInfo* SlotsThemeGameManager::getWorldInfoByName(const std::string& worldName) const {
    return findBy(gameConfig.worldInfo, worldName, &SlotsThemeWorldInfo::worldName);
}

std::string SlotsThemeGameManager::getWorldEntranceImage(const std::string& worldName) const {
    return "SlotsTheme" + worldName + ".png";
}

int SlotsThemeGameManager::getCurrentWorldId() const {
    const SlotsThemeWorldInfo* world = getWorldInfoByName(currentWorldName_);
    return world ? world->id : 1;
}

std::string SlotsThemeGameManager::currentWorldScene() const {
    const SlotsThemeWorldInfo* world = getWorldInfoById(getCurrentWorldId());
    return world ? world->sceneName : "";
}

const SlotsThemeWorldInfo* SlotsThemeGameManager::worldOfMachine(const std::string& machineName) const {
    for (const SlotsThemeWorldInfo& world : gameConfig.worldInfo) {
        const SlotsThemeWorldConfig* config = getWorldConfigById(world.id);
        if (config && hasMachine(*config, machineName)) return &world;
    }
    return nullptr;
}

std::string SlotsThemeGameManager::worldSceneOf(const std::string& machineName) const {
    const SlotsThemeWorldConfig* current = getWorldConfigByName(currentWorldName_);
    if (current && hasMachine(*current, machineName)) return currentWorldScene();
    const SlotsThemeWorldInfo* world = worldOfMachine(machineName);
    if (!world) return {};
    const auto* pack = themePacks().getWorldResourceInfo(world->worldName);
    using State = SlotsThemeResourceManager::DownloadState;
    const bool isHere =
        world->id == 1 || (pack && themePacks().checkWorldDownloadState(*pack) == State::Normal);
    return isHere ? world->sceneName : "";
}

void SlotsThemeGameManager::replaceScene(const std::string& sceneName, const SceneArgs& args) {
    if (const auto* make = Scenes::all().find(sceneName))
        Engine::get().director().replaceScene((*make)(args));
    else
        printGameErrorLog("there is no world scene {}", sceneName);
}

void SlotsThemeGameManager::openFirstWorld() {
    if (const SlotsThemeWorldInfo* first = getWorldInfoById(1)) replaceScene(first->sceneName);
}

int SlotsThemeGameManager::unlockLevel(int worldId, const SlotsThemeMachine& machine) {
    return (worldId - 1) * LEVELS_OF_WORLD + machine.minLevel;
}

std::string SlotsThemeGameManager::machineOfWorld(int worldId, int index) const {
    const SlotsThemeWorldConfig* world = getWorldConfigById(worldId);
    return world ? world->UIConfig.NormalConfig.at(static_cast<std::size_t>(index - 1)).name : "";
}

// ---- level and bet ---------------------------------------------------------------------------------------

int SlotsThemeGameManager::playerLevel() const {
    return gameData().playerLevel();
}

const std::vector<Chips>& SlotsThemeGameManager::betsAt(int level) const {
    static const std::vector<Chips> none;
    const auto* list = atLevel(gameConfig.betList, level);
    return list ? *list : none;
}

bool SlotsThemeGameManager::followLevel() {
    const int before = std::exchange(stakeLevel_, playerLevel());
    if (before == stakeLevel_) return false;
    const Chips running = stake_.bet() * (state().isHighRoller() ? std::max(multipleAt(before), 1) : 1);
    stake_.offer(bets(), {});
    if (getBetByLevel(1) * state().highRollerMultiple() > running) state().setHighRoller(false);
    stake_.takeBetUpTo(running / state().highRollerMultiple());
    return true;
}

Chips SlotsThemeGameManager::getBetMax() const {
    return bets().empty() ? 10'000 : bets().back();
}

Chips SlotsThemeGameManager::getBetByLevel(int position) const {
    const bool isListed = position >= 1 && position <= static_cast<int>(bets().size());
    return isListed ? nth(bets(), position) : 1;
}

int SlotsThemeGameManager::getCurrentBetCount() const {
    return bets().empty() ? 5 : static_cast<int>(bets().size());
}

int SlotsThemeGameManager::multipleAt(int level) const {
    const int* multiple = atLevel(gameConfig.highRollerBet, level);
    return multiple ? *multiple : -1;
}

int SlotsThemeGameManager::unlockedMultiple() const {
    return multipleAt(playerLevel());
}

int SlotsThemeGameManager::highRollerLevel() const {
    return gameConfig.highRollerBet.empty() ? -1 : gameConfig.highRollerBet.begin()->first;
}

Chips SlotsThemeGameManager::getTotalBet() const {
    return app().stateManager ? getBet() * state().highRollerMultiple() : getBet();
}

Chips SlotsThemeGameManager::getTotalBet(const SlotsBaseStateManager&) const {
    return getTotalBet();
}

// ---- machines --------------------------------------------------------------------------------------------

std::vector<Chips> SlotsThemeGameManager::getSlotsJackpotMinBet(const std::string& machineName) const {
    const SlotsMachineJackpot* jackpot = gameData().getMachineJackpotInfo(machineName);
    if (!jackpot) return {};
    const int pools = static_cast<int>(jackpot->values.size());
    const Chips factor = app().stateManager ? state().highRollerMultiple() : 1;
    std::vector<Chips> least;
    for (int pool = 1; pool <= pools; ++pool)
        least.push_back(getBetByLevel(getCurrentBetCount() - (pools - pool)) * factor);
    return least;
}

// All lines are always played. The bet was chosen at a level that may be lower than the player's is now.
void SlotsThemeGameManager::restoreUserHabit(SlotsBaseStateManager& state) {
    const KeyValueStore& store = Engine::get().store();
    state.stake.takeMostLines();
    const Chips usual = getBetByLevel(2);
    Chips wanted = store.getInt(betKey(state), usual);
    if (wanted < LEAST_BET || wanted > getBetMax()) wanted = usual;
    stakeLevel_ = static_cast<int>(store.getInt(levelKey(state), playerLevel()));
    stake_.offer(betsAt(stakeLevel_), {});
    stake_.choose(wanted, 0);
    followLevel();
}

void SlotsThemeGameManager::saveUserHabit(const SlotsBaseStateManager& state) {
    KeyValueStore& store = Engine::get().store();
    store.set(betKey(state), getBet());
    store.set(levelKey(state), stakeLevel_);
    store.flush();
}

// A bet for all lines goes out as a whole bet for each credit and what is left over.
void SlotsThemeGameManager::startSpin() {
    const int multiple = state().highRollerMultiple();
    const Chips total = getBet() * multiple;
    const Chips credits = state().creditsPerSpin();
    state().slotsCommand.spinOnce({.bet = total / credits,
                                   .line = state().spinLines(),
                                   .multiple = multiple,
                                   .clientType = gameConfig.channel,
                                   .revise = total % credits,
                                   .test = std::exchange(state().wantedStops, {})});
}

}  // namespace slots
