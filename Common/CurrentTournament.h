#pragma once

#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// The tournament being played. Created before its room is entered, owned by the state manager and removed on
// leaving. Absent in normal play.
struct CurrentTournament {
    // Returns how much of the way through the four jackpot levels is still left, in percent.
    double getTournamentLevelJackpotProgress(Chips score) const;
    // Returns the reward of a level jackpot, or 0 if there is none. Levels start at 1.
    Chips getTournamentLevelJackpotReward(int level) const;

    Id raceId = 1;
    std::string currentRaceTypeName = "SIT N GO";
    // Server room of a game that the player has already paid for, if known.
    std::string tournamentRoomName = {};
    Chips raceCost = 0;
    Chips tournamentMachineBet = 10;
    int tournamentTotalTime = 300;
    Chips tournamentBaseCredits = 25000;
    Chips tournamentCredits = 0;  // for the spins that are left
    Chips tournamentTopPrize = 0;
    Chips tournamentJackpotNeedScore = 0;  // score at half of the way through the jackpot levels
    std::vector<Chips> jackpotAwardList = {};
};

}  // namespace slots
