#pragma once

#include "Common/GameUtil.h"
#include "Common/SceneArgs.h"
#include "Slots/App/SlotsConfig.h"

namespace slots {

// Enters the sit-and-go tournament room, to which no page of the game leads.
inline void enterSitAndGoRoom(int level) {
    constexpr int DURATION_SECONDS = 420;  // as long as the server's tournaments
    SceneArgs room;
    room.machineName = SLOTS_TOURNAMENT_MODULE_NAME;
    room.tournament = CurrentTournament{.raceId = level,
                                        .tournamentMachineBet = 40,
                                        .tournamentTotalTime = DURATION_SECONDS,
                                        .tournamentBaseCredits = 30'000};
    GameUtil::replaceScene("SlotsGameScene", room);
}

}  // namespace slots
