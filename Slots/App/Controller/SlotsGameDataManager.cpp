#include "Slots/App/Controller/SlotsGameDataManager.h"

#include <algorithm>

#include "Common/GameLog.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsCatalogueReader.h"
#include "Slots/App/Controller/SlotsMachineFiles.h"
#include "Slots/App/Edition.h"
#include "Slots/App/SlotsConfig.h"
#include "host/packs/SlotsResourcePackManager.h"
#include "host/platform/LocalizeManager.h"
#include "host/platform/ScriptProxy.h"
#include "host/platform/TimeUtility.h"
#include "host/session/SessionManager.h"

namespace slots {
namespace {

// Returns a pointer to the first entry whose field has the value, or null.
template <class List, class Field, class Value>
auto findBy(List& list, Field field, const Value& value) {
    const auto found = std::ranges::find(list, value, field);
    return found == list.end() ? nullptr : &*found;
}

Ref<host::ResourcePack> skinPackOf(const SlotsMachineInfo& machine) {
    auto pack = host::ResourcePack::create();
    pack->setName(machine.machineName);
    pack->setTag(SLOTS_SKIN_TAG);
    pack->setVersion(machine.machineVersion);
    pack->setDownloadPath(machine.resourcePath);
    pack->setCount(machine.resourceCount);
    pack->setVerifyCode(machine.md5String);
    return pack;
}

}  // namespace

void SlotsGameDataManager::init() {
    printAppStateFunctionCallLog("+ SlotsGameDataManager:init");
    *this = SlotsGameDataManager();
    readMachineInfo();
}

void SlotsGameDataManager::readMachineInfo() {
    std::ranges::move(readMachineCatalogue(), std::back_inserter(machineList));
    for (const SlotsMachineInfo& machine : machineList)
        host::LocalizeManager::sharedInstance().addLocalizeFile(machineTextFile(machine.machineName));
}

bool SlotsGameDataManager::reloadCatalogue() {
    if (!isMachineCatalogueFetched()) return false;
    const auto before = std::exchange(machineList, {});
    readMachineInfo();
    for (SlotsMachineInfo& machine : machineList) {
        const auto* known = findBy(before, &SlotsMachineInfo::machineId, machine.machineId);
        if (!known) continue;
        machine.isUnlock = known->isUnlock;
        machine.unlockedByLevelUp = known->unlockedByLevelUp;
    }
    return true;
}

Chips SlotsGameDataManager::getChips() const {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    return player ? player->getChipsNumber() : 0;
}

void SlotsGameDataManager::setChips(Chips value) {
    if (auto* player = host::SessionManager::sharedManager().getPlayerInfo()) player->setChipsNumber(value);
}

SlotsMachineInfo* SlotsGameDataManager::getMachineInfoByName(std::string_view machineName) {
    return findBy(machineList, &SlotsMachineInfo::machineName, machineName);
}

SlotsMachineInfo* SlotsGameDataManager::getMachineInfoById(Id machineId) {
    return findBy(machineList, &SlotsMachineInfo::machineId, machineId);
}

const SlotsTournamentLevelInfo* SlotsGameDataManager::getTournamentLevelInfo(Id race) const {
    return findBy(tournamentLevelList, &SlotsTournamentLevelInfo::raceId, race);
}

const SlotsMachineJackpot* SlotsGameDataManager::getMachineJackpotInfo(std::string_view machineName) {
    const SlotsMachineInfo* machine = getMachineInfoByName(machineName);
    return machine ? findBy(slotsMachineJackpotList, &SlotsMachineJackpot::machineId, machine->machineId)
                   : nullptr;
}

std::vector<Chips> SlotsGameDataManager::getSlotsJackpotMinBet(const std::string& machineName) {
    return edition().getSlotsJackpotMinBet(machineName);
}

int SlotsGameDataManager::playerUnlockLevel() const {
    const host::PlayerInfo* player = host::SessionManager::sharedManager().getPlayerInfo();
    return player ? player->getLevel() : 1;
}

int SlotsGameDataManager::getSlotsLevelBetRatio() const {
    return host::ScriptProxy::getSlotsBetMultiplier();
}

SlotsGameDataManager::SkinState SlotsGameDataManager::checkSlotsSkinDownloadState(
    const std::string& roomName) {
    const SlotsMachineInfo* machine = getMachineInfoByName(roomName);
    if (!machine || !machine->canPlay || machine->isBuiltIn()) return SkinState::Ready;
    // Treats a locked machine as ready, because the player must unlock it before its pictures are downloaded.
    if (!isUnlocked(*machine) || isSkinReady(*machine)) return SkinState::Ready;

    const auto& packs = host::SlotsResourcePackManager::sharedInstance();
    const auto pack = skinPackOf(*machine);
    if (packs.isResourcePackDownloading(pack)) return SkinState::Downloading;
    return packs.isResourcePackInDownloadList(pack) ? SkinState::Waiting : SkinState::NotDownloaded;
}

bool SlotsGameDataManager::isUnlocked(const SlotsMachineInfo& machine) const {
    return machine.isUnlock || playerUnlockLevel() >= machine.unlockNeedLevel ||
           runningActivity(machine.machineId);
}

const SlotsActivityMachine* SlotsGameDataManager::runningActivity(Id machineId) const {
    const auto* activity = findBy(slotsActivityMachineList, &SlotsActivityMachine::machineId, machineId);
    return activity && activity->timestamp > host::TimeUtility::getTimeStamp() ? activity : nullptr;
}

bool SlotsGameDataManager::isSkinReady(const SlotsMachineInfo& machine) const {
    return host::SlotsResourcePackManager::sharedInstance().isSkinDownload(machine.machineName,
                                                                           machine.machineVersion);
}

void SlotsGameDataManager::downloadSkin(const SlotsMachineInfo& machine) const {
    auto& packs = host::SlotsResourcePackManager::sharedInstance();
    const auto pack = skinPackOf(machine);
    if (packs.isResourcePackDownloading(pack)) return;
    packs.addResourcePack(pack);
    packs.start();
}

}  // namespace slots
