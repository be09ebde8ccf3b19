#pragma once

#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// A machine of the catalogue, with the player's unlock state.
struct SlotsMachineInfo {
    Id machineId = 0;         // also used by the server
    std::string machineName;  // also the name of its folder Slots/<machineName>/
    std::string machineShowName;
    std::string machineVersion;
    int machineType = 1;
    std::string descriptionLine1, descriptionLine2, descriptionLine3;

    Chips unlockNeedCoin = 0;  // price in gems, despite the name
    int unlockNeedLevel = 0;
    bool isUnlock = false;
    bool unlockedByLevelUp = false;

    bool canPlay = false;
    int roomType = 0;  // 0 coming soon, 1 online, 2 new
    int orderNum1 = 0;
    int orderNum2 = 0;

    std::string iconPath;  // "icon.png" is appended to it
    std::string resourcePath;
    int resourceCount = 0;
    bool isBuiltIn() const { return resourcePath.empty(); }  // part of the program, no download
    std::string md5String;

    Chips minBet = 0;
    std::vector<Chips> betOption;          // line bets offered to the player, except in themed worlds
    std::vector<Chips> allBets;            // all line bets of the catalogue entry
    std::vector<Chips> jackpotMinBetList;  // by jackpot level or by map pieces found
    int jackpots = 0;                      // room jackpots: 0, 1, or 3 (Minor, Major and Grand)
    bool hasThreeJackpots() const { return jackpots == 3; }

    int highRollerUnlockLevel = 0;  // negative: high-roller mode is never unlocked
    int multipleValue = 0;
};

// A type of tournament.
struct SlotsTournamentLevelInfo {
    Id raceId = 0;
    std::string raceName;
    int playerCount = 0;
    int rankingCount = 0;
    int raceType = 1;                 // one of SlotsTournamentType
    std::vector<double> rankPercent;  // share of the pool for each rank that wins
    std::vector<Chips> jackpotAwardList;
};

}  // namespace slots
