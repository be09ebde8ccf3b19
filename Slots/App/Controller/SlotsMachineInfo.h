#pragma once

#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// One machine as the catalogue lists it, with the player's unlock state.
struct SlotsMachineInfo {
    Id machineId = 0;         // the server's, too
    std::string machineName;  // also its folder Slots/<machineName>/
    std::string machineShowName;
    std::string machineVersion;
    int machineType = 1;
    std::string descriptionLine1, descriptionLine2, descriptionLine3;

    Chips unlockNeedCoin = 0;  // gems
    int unlockNeedLevel = 0;
    bool isUnlock = false;
    bool unlockedByLevelUp = false;

    bool canPlay = false;
    int roomType = 0;  // 0 coming soon, 1 online, 2 new
    int orderNum1 = 0;
    int orderNum2 = 0;

    std::string iconPath;  // prefix of "icon.png"
    std::string resourcePath;
    int resourceCount = 0;
    bool isBuiltIn() const { return resourcePath.empty(); }  // it comes with the program: no download
    std::string md5String;

    Chips minBet = 0;
    std::vector<Chips> betOption;          // what the player is offered
    std::vector<Chips> allBets;            // what the server takes
    std::vector<Chips> jackpotMinBetList;  // by jackpot level
    int jackpots = 0;                      // of the room: none, one, or Minor, Major and Grand
    bool hasThreeJackpots() const { return jackpots == 3; }

    int highRollerUnlockLevel = 0;  // below 0: never
    int multipleValue = 0;
};

// One kind of tournament.
struct SlotsTournamentLevelInfo {
    Id raceId = 0;
    std::string raceName;
    int playerCount = 0;
    int rankingCount = 0;
    int raceType = 1;                 // SlotsTournamentType
    std::vector<double> rankPercent;  // shares of the pool by rank
    std::vector<Chips> jackpotAwardList;
};

}  // namespace slots
