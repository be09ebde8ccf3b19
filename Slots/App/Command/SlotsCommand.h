#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// Parameters of a spin request. Absent optional values are not sent.
struct SpinRequest {
    Chips bet = 0;  // per line, including the high-roller multiple
    int line = 0;
    std::optional<int> multiple = {};
    std::optional<int> clientType = {};  // number of the edition; only in themed worlds
    // Only in themed worlds: remainder of the total bet after its division into line bets.
    std::optional<Chips> revise = {};
    std::vector<int> test = {};  // forced result, for developers only
};

// Sends the requests of machines and tournaments. Responses arrive as messages of the hub. The host's command
// result tells whether a command succeeded.
class SlotsCommand {
  public:
    void enterSlotsRoom(Id machineId) const;
    void spinOnce(const SpinRequest& spin) const;
    void UnlockMachine(Id machineServiceId, std::optional<int> clientType = {}) const;
    void selectFreespinType(int type) const;
    // Sends the cell in which the player puts the wild.
    void setVampireFeature(Cell cell, int columnCount) const;
    void requestOnlineUserList(int playerCount) const;

    void playRace(const std::string& levelName, const std::string& roomName) const;
    void getRaceLevel() const;
    void getRaceLevelMachineList(Id typeId) const;
    void getRaceLevelMachineDetail(Id typeId, Id machineId) const;
    void playRaceNew(Id typeId, Id machineId, const std::string& roomName) const;
    void getRaceHistory(Id lastId) const;
    void getRaceHistoryDetail(Id historyId) const;
    void getMJackpot(double type) const;
    void checkCanNewGame(Id machineId, Id raceId) const;

    void EnterFeatureGame() const;
    void LeaveFeatureGame() const;
    void EnterGuessPoker(Chips chips) const;
    void SelectGuessPoker(int pokerType, bool isInsurance) const;
    void LeaveGuessPoker() const;
    void enterBonusGame(bool isNew) const;
    void selectBonus() const;
    void leaveBonusGame() const;
    // Claims the personal prize at the machine. type: 1 for the treasure map, absent for the farm's crop.
    void claimUserJackpot(std::optional<int> type = {}) const;
    void getMachineJackpotList() const;
};

}  // namespace slots
