#include "Slots/App/FirstScene.h"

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

PlayedTournament readTournament(const Json& join) {
    PlayedTournament tournament;
    tournament.raceId = 0;
    take(join, "raceId", tournament.raceId);
    take(join, "roomName", tournament.tournamentRoomName);
    take(join, "raceCost", tournament.raceCost);
    take(join, "raceBet", tournament.tournamentMachineBet);
    take(join, "raceScore", tournament.tournamentJackpotNeedScore);
    take(join, "topPrize", tournament.tournamentTopPrize);
    take(join, "jackpotAwardList", tournament.jackpotAwardList);
    take(join, "raceTypeName", tournament.currentRaceTypeName);
    take(join, "raceDuration", tournament.tournamentTotalTime);
    take(join, "raceCredits", tournament.tournamentBaseCredits);
    return tournament;
}

void markUnlockedMachines() {
    const auto unlocked = host::ScriptProxy::getUnlockMachines();
    for (auto& machine : gameData().machineList) {
        const auto found = std::find_if(unlocked.begin(), unlocked.end(), [&](const auto& entry) {
            return entry.machineId == machine.machineId;
        });
        if (found == unlocked.end()) continue;
        machine.isUnlock = true;
        machine.unlockedByLevelUp = found->UnlockedByLevelUp;
    }
}

void openMachine(const Json& join) {
    SceneArgs args;
    args.machineName = jsonValue<std::string>(join, "machine", "");
    if (jsonValue(join, "isTournament", false)) args.tournament = readTournament(join);
    GameUtil::replaceScene("SlotsGameScene", args);
    markUnlockedMachines();

    auto& redirector = host::WorkflowRedirector::sharedInstance();
    redirector.clear();
    redirector.clearJoinRoomInfo();
    redirector.setNeedJoinRoom(false);
}

}  // namespace

// It lies over the casino hall and leads back to it.
bool openDeveloperMenu() {
    if (!host::ScriptProxy::getScriptTest()) return false;
    if (!Engine::get().director().runningScene())
        host::ScriptProxy::replaceScene(host::ScriptProxy::CASINO_HALL);
    GameUtil::pushScene("SlotsTestMainMenu");
    return true;
}

bool handleDirectFlow() {
    const Json join = host::WorkflowRedirector::sharedInstance().getJoinRoomDict();
    if (jsonValue<std::string>(join, "machine", "").empty()) return false;
    openMachine(join);
    return true;
}

}  // namespace slots
