#include "Slots/App/JoinedMachine.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "host/platform/ScriptProxy.h"
#include "host/scenes/WorkflowRedirector.h"

namespace slots {

namespace {

// Keeps the old value when the record has none.
template <class T>
void take(const Json& record, const char* key, T& field) {
    field = jsonValue(record, key, field);
}

void enterTournament(const Json& join) {
    SlotsGameDataManager& data = gameData();
    data.isTournament = true;
    data.raceCost = jsonValue<Chips>(join, "raceCost", 0);
    take(join, "raceBet", data.tournamentMachineBet);
    take(join, "raceScore", data.tournamentJackpotNeedScore);
    take(join, "topPrize", data.tournamentTopPrize);
    take(join, "jackpotAwardList", data.jackpotAwardList);
    take(join, "raceTypeName", data.currentRaceTypeName);
    take(join, "raceDuration", data.tournamentTotalTime);
    take(join, "raceCredits", data.tournamentBaseCredits);
}

void markUnlockedMachines() {
    const auto unlocked = host::ScriptProxy::getUnlockMachines();
    for (auto& machine : gameData().machineList) {
        const auto found = std::find_if(unlocked.begin(), unlocked.end(), [&](const auto& entry) {
            return entry.machineId == machine.serverId;
        });
        if (found == unlocked.end()) continue;
        machine.isUnlock = true;
        machine.unlockedByLevelUp = found->UnlockedByLevelUp;
    }
}

void openMachine(const Json& join) {
    take(join, "unlockLv", gameData().playerUnlockLevel);
    take(join, "unlockExpFactor", gameData().playerUnlockExpFactor);

    SceneArgs args;
    args.machineName = jsonValue<std::string>(join, "machine", "");
    gameData().isTournament = jsonValue(join, "isTournament", false);
    if (gameData().isTournament) {
        enterTournament(join);
        args.raceId = jsonValue<Id>(join, "raceId", 0);
        args.raceRoomName = jsonValue<std::string>(join, "roomName", "");
    }
    GameUtil::replaceScene("SlotsGameScene", args);
    markUnlockedMachines();

    auto& redirector = host::WorkflowRedirector::sharedInstance();
    redirector.clear();
    redirector.clearJoinRoomInfo();
    redirector.setNeedJoinRoom(false);
}

}  // namespace

bool openJoinedMachine() {
    const Json join = host::WorkflowRedirector::sharedInstance().getJoinRoomDict();
    if (jsonValue<std::string>(join, "machine", "").empty()) return false;
    openMachine(join);
    return true;
}

}  // namespace slots
