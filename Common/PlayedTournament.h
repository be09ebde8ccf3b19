#pragma once

#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// The tournament being played: put together on the way into its room, kept by the state manager, gone on
// exit. Where there is none, the play is for chips.
struct PlayedTournament {
    // Percent of the way to the jackpot of the first level that is left.
    double jackpotDistance(Chips score) const;
    // Levels count from 1; 0 where there is none.
    Chips levelJackpot(int level) const;

    Id raceId = 1;
    std::string typeName = "SIT N GO";
    std::string serverRoom = {};  // the game that was paid for, "" for a new one
    Chips cost = 0;
    Chips bet = 10;
    int seconds = 300;
    Chips firstCredits = 25000;
    Chips credits = 0;  // as the server has them
    Chips topPrize = 0;
    Chips jackpotScore = 0;  // leads half the way through the levels
    std::vector<Chips> levelJackpots = {};
};

}  // namespace slots
