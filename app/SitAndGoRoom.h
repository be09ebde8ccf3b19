#pragma once

#include "Common/GameUtil.h"
#include "Common/SceneArgs.h"
#include "Slots/App/SlotsConfig.h"
#include "server/tournament/TournamentType.h"

namespace app {

// Enters the sit-and-go tournament room, to which no page of the game leads.
inline void enterSitAndGoRoom(int level) {
    slots::SceneArgs room;
    room.machineName = slots::SLOTS_TOURNAMENT_MODULE_NAME;
    room.tournament = slots::CurrentTournament{.raceId = level,
                                               .tournamentMachineBet = 40,
                                               .tournamentTotalTime = server::tournament::DURATION_SECONDS,
                                               .tournamentBaseCredits = 30'000};
    slots::GameUtil::replaceScene("SlotsGameScene", room);
}

}  // namespace app
