#pragma once

#include <optional>
#include <string>
#include <vector>

#include "Common/Prelude.h"

namespace slots {

// A spin as the server gets it. Optional values are left out when absent and sent when 0.
struct SpinRequest {
    Chips bet = 0;  // per line, with bet ratio and high-roller multiple
    int line = 0;
    std::optional<int> multiple = {};
    std::optional<int> clientType = {};  // channel of the theme edition
    std::optional<Chips> revise = {};    // theme: what bet x credit x line leaves of the total bet
    std::vector<int> test = {};          // forced result, developers only
};

// Requests of machines and tournaments. Answers come back as messages, success or
// failure of each command as the host's command result.
class SlotsCommand {
  public:
    void enterSlotsRoom(Id machineId) const;
    void spinOnce(const SpinRequest& spin) const;
    void UnlockMachine(Id machineServiceId, std::optional<int> clientType = {}) const;
    void selectFreespinType(int type) const;
    // Where the player of Camille puts the wild.
    void setVampireFeature(Cell cell, int columnCount) const;
    void requestOnlineUserList(int playerCount) const;

    void playRace(const std::string& levelName) const;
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
    // 1 for the collect map, none for the farm's crop.
    void claimUserJackpot(std::optional<int> type = {}) const;
    void getMachineJackpotList() const;
};

}  // namespace slots
