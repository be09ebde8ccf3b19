#pragma once

#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// The tournament being played: put together on the way into its room, kept by the state manager, gone on
// exit. Where there is none, the play is for chips.
struct CurrentTournament {
    // Percent of the way to the jackpot of the first level that is left.
    double getTournamentLevelJackpotProgress(Chips score) const;
    // Levels count from 1; 0 where there is none.
    Chips getTournamentLevelJackpotReward(int level) const;

    Id raceId = 1;
    std::string currentRaceTypeName = "SIT N GO";
    std::string tournamentRoomName = {};  // the game that was paid for, "" for a new one
    Chips raceCost = 0;
    Chips tournamentMachineBet = 10;
    int tournamentTotalTime = 300;
    Chips tournamentBaseCredits = 25000;
    Chips tournamentCredits = 0;  // as the server has them
    Chips tournamentTopPrize = 0;
    Chips tournamentJackpotNeedScore = 0;  // leads half the way through the levels
    std::vector<Chips> jackpotAwardList = {};
};

}  // namespace slots
