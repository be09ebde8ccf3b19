#include "Slots/App/LobbyEdition.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Common/Messages.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "Slots/App/Controller/StateManager/SlotsBaseStateManager.h"
#include "host/platform/SoundManager.h"

namespace slots {
namespace {

const SlotsMachineInfo* machineBeingPlayed() {
    return gameData().getMachineInfoByName(state().roomName());
}

}  // namespace

void LobbyEdition::openHall(const SceneArgs& hall) {
    GameUtil::replaceScene("SlotsSmallHallScene", hall);
}

void LobbyEdition::leaveMachine(const std::string& machineName) const {
    post(BackToSlotsSmallHallSceneInC{.isTourneys = {}, .scrollToMachineName = machineName});
}

std::string LobbyEdition::hallMusic() const {
    return host::SoundManager::HALL_MUSIC;
}

const SlotsMachineInfo* LobbyEdition::machineUnlockedByLevel() const {
    const auto& machines = gameData().machineList;
    const auto machine = std::ranges::find_if(machines, [](const SlotsMachineInfo& info) {
        return info.canPlay && info.isUnlock && info.unlockedByLevelUp &&
               info.unlockNeedLevel == gameData().playerUnlockLevel();
    });
    return machine == machines.end() ? nullptr : &*machine;
}

Chips LobbyEdition::getTotalBet(const SlotsBaseStateManager& state) const {
    return state.betSelection.bet() * state.creditsPerSpin() * state.highRollerMultiple();
}

void LobbyEdition::startSpin() {
    state().startSpin();
}

int LobbyEdition::checkHighRoller() const {
    const SlotsMachineInfo* machine = machineBeingPlayed();
    const bool isUnlocked = machine && machine->highRollerUnlockLevel >= 0 &&
                            machine->highRollerUnlockLevel <= gameData().playerUnlockLevel();
    return isUnlocked ? machine->multipleValue : -1;
}

int LobbyEdition::highRollerLevel() const {
    const SlotsMachineInfo* machine = machineBeingPlayed();
    return machine ? machine->highRollerUnlockLevel : 0;
}

std::vector<Chips> LobbyEdition::getSlotsJackpotMinBet(const std::string& machineName) const {
    const SlotsMachineInfo* machine = gameData().getMachineInfoByName(machineName);
    return machine ? machine->jackpotMinBetList : std::vector<Chips>();
}

std::string LobbyEdition::controlName() const {
    return currentTournament() ? "SlotsTournamentControl" : "SlotsNormalControl";
}

bool LobbyEdition::showsOwnBar() const {
    return !currentTournament();
}

}  // namespace slots
