#include "Slots/App/FirstScene.h"

#include <algorithm>

#include "Common/GameUtil.h"
#include "Slots/App/AppContext.h"
#include "Slots/App/Controller/SlotsGameDataManager.h"
#include "host/platform/ScriptProxy.h"
#include "host/scenes/WorkflowRedirector.h"

namespace slots {

namespace {

// Leaves the field unchanged if the record does not have the key.
template <class T>
void readField(const Json& record, const char* key, T& field) {
    field = jsonValue(record, key, field);
}

CurrentTournament readTournament(const Json& join) {
    CurrentTournament tournament;
    tournament.raceId = 0;
    readField(join, "raceId", tournament.raceId);
    readField(join, "roomName", tournament.tournamentRoomName);
    readField(join, "raceCost", tournament.raceCost);
    readField(join, "raceBet", tournament.tournamentMachineBet);
    readField(join, "raceScore", tournament.tournamentJackpotNeedScore);
    readField(join, "topPrize", tournament.tournamentTopPrize);
    readField(join, "jackpotAwardList", tournament.jackpotAwardList);
    readField(join, "raceTypeName", tournament.currentRaceTypeName);
    readField(join, "raceDuration", tournament.tournamentTotalTime);
    readField(join, "raceCredits", tournament.tournamentBaseCredits);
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

    host::WorkflowRedirector::sharedInstance().clear();
}

}  // namespace

// Pushes the menu over another scene, which appears again when the menu closes.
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
