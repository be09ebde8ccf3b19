#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "Slots/App/Controller/SlotsMachineInfo.h"

namespace slots {

// A machine that an activity opens to everybody.
struct SlotsActivityMachine {
    Id machineId = 0;
    int type = 0;
    std::int64_t timestamp = 0;  // when it ends

    bool operator==(const SlotsActivityMachine&) const = default;
};

// Room jackpots of one machine.
struct SlotsMachineJackpot {
    Id machineId = 0;
    std::vector<double> values, speeds;  // by level
};

// The two orders of the lobby's machines.
enum class MachineOrder { Normal = 1, Popular = 2 };

// What the slots game knows beyond one machine: the catalogue, the kinds of
// tournaments and the machines' jackpots. There is one, `gameData()`.
class SlotsGameDataManager {
  public:
    // Starts afresh and reads the catalogue.
    void init();
    void readMachineInfo();
    // Takes over what the host may have changed in the catalogue; false while there is none.
    bool reloadCatalogue();

    Chips getChips() const;
    void setChips(Chips value);

    // Nothing when there is none.
    SlotsMachineInfo* getMachineInfoByName(std::string_view machineName);
    SlotsMachineInfo* getMachineInfoById(Id machineId);
    const SlotsTournamentLevelInfo* getTournamentLevelInfo(Id race) const;
    const SlotsMachineJackpot* getMachineJackpotInfo(std::string_view machineName);
    std::vector<Chips> getSlotsJackpotMinBet(const std::string& machineName);

    int playerUnlockLevel() const;  // the level that the player has reached
    int getSlotsLevelBetRatio() const;

    // By the player's level, for gems, or by an activity that still runs.
    bool isUnlocked(const SlotsMachineInfo& machine) const;
    // The activity that the machine is open for now; nothing when there is none.
    const SlotsActivityMachine* runningActivity(Id machineId) const;
    bool isSkinReady(const SlotsMachineInfo& machine) const;
    // Queues the machine's skin, unless it is on its way already.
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
