#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Slots/App/Controller/SlotsMachineInfo.h"

namespace slots {

// A machine that an activity unlocks for all players.
struct SlotsActivityMachine {
    Id machineId = 0;
    int type = 0;
    std::int64_t timestamp = 0;  // end of the activity

    bool operator==(const SlotsActivityMachine&) const = default;
};

// Room jackpots of one machine.
struct SlotsMachineJackpot {
    Id machineId = 0;
    std::vector<double> values, speeds;  // by level
};

// Sort orders of the machines in the lobby.
enum class MachineOrder { Normal = 1, Popular = 2 };

// Game data that is not specific to the machine being played: the catalogue, the tournament types and the
// room jackpots of all machines. `gameData()` returns the only instance.
class SlotsGameDataManager {
  public:
    // Resets all data and reads the catalogue.
    void init();
    void readMachineInfo();
    // Reads the catalogue again. Returns false if there is none.
    bool reloadCatalogue();

    Chips getChips() const;
    void setChips(Chips value);

    // The next four functions return null if there is no such entry.
    SlotsMachineInfo* getMachineInfoByName(std::string_view machineName);
    SlotsMachineInfo* getMachineInfoById(Id machineId);
    const SlotsTournamentLevelInfo* getTournamentLevelInfo(Id race) const;
    const SlotsMachineJackpot* getMachineJackpotInfo(std::string_view machineName);
    std::vector<Chips> getSlotsJackpotMinBet(const std::string& machineName);

    int playerUnlockLevel() const;  // the player's current level
    int getSlotsLevelBetRatio() const;

    // Whether the player may enter the machine: it is unlocked, games are pending there, or an activity opens
    // it.
    bool isUnlocked(const SlotsMachineInfo& machine) const;
    // Returns the running activity that unlocks the machine, or null.
    const SlotsActivityMachine* runningActivity(Id machineId) const;
    bool isSkinReady(const SlotsMachineInfo& machine) const;
    // Queues the download of the machine's skin unless it is already in progress.
    void downloadSkin(const SlotsMachineInfo& machine) const;
    enum class SkinState { Ready = 0, NotDownloaded = 1, Downloading = 2, Waiting = 3 };
    SkinState checkSlotsSkinDownloadState(const std::string& roomName);

    std::vector<SlotsMachineInfo> machineList;
    MachineOrder machineSortType = MachineOrder::Normal;

    std::vector<SlotsTournamentLevelInfo> tournamentLevelList;
    double tournamentFeePercent = 0.1;

    std::vector<SlotsActivityMachine> slotsActivityMachineList;
    std::vector<SlotsMachineJackpot> slotsMachineJackpotList;
    double jackpotInterval = 30;
    double jackpotSpeed = 5000;
};

}  // namespace slots
