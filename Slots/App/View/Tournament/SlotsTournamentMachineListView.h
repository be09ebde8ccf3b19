#pragma once

#include <map>
#include <vector>

#include "Common/Messages.h"
#include "Slots/App/View/Tournament/SlotsTournamentPage.h"

namespace host {
class SmallLoadingProgressWidget;
}

namespace slots {

struct SlotsTournamentLevelInfo;

// Page that lists the machines on which a kind of tournament is held. Tabs change the kind, and a tap on a
// machine opens its tournament. For time-limit tournaments, the rows are levels of one machine, and a tap
// only closes the page.
class SlotsTournamentMachineListView : public SlotsTournamentPage {
  public:
    explicit SlotsTournamentMachineListView(Id raceId) : raceId_(raceId) {}
    void init() override;

  protected:
    std::string getWidgetJsonName() const override { return "Slots/tournament/TournamentMachineList"; }
    void loadUI() override;
    float rowHeight() const override { return 112; }

  private:
    struct Row {
        TournamentMachine machine;
        std::string machineName;
        Ref<Sprite> lock;
        Ref<host::SmallLoadingProgressWidget> progress;
    };

    const SlotsTournamentLevelInfo* level() const;
    bool isTimeLimit() const;
    void onPressTypeBtn(Id raceId);
    void onOpenHistoryView();
    void refreshMachineList(const std::vector<TournamentMachine>& machines);
    void showMachines();

    void addMachineRow(const TournamentMachine& item);
    void addOldMachineItem(const TournamentMachine& item);
    // Adds picture, name, cost and prize. Returns the label with the length of a game.
    static Ref<Label> addDescription(Node& row, const SlotsMachineInfo& machine,
                                     const TournamentMachine& item, double cost, double prize);
    static void addInGameMark(Label& length, int games);

    void onPlayNewTournament(std::size_t number);
    // Whether the player may enter the machine. If not, shows how to unlock it.
    bool checkRoomUnlock(const SlotsMachineInfo& machine);
    static void LongTargetCallback(Id machineId);
    void receiveUnlockMessage(Id machineId);
    void refreshMachineItemForDownLoadSkin(const GoToRefreshSlotsItemMsg& skin);
    void refreshMachineItemForDownload(Row& row, int percent);
    static void UpdateMachineLockImage(const Row& row);
    static void UpdateMachineDownloadProcess(const Row& row, int percent);
    void receiveSlotsTournamentEnd(Id machineId, const std::string& raceName);

    void refreshTypeLabel();
    void updateHiloTips();
    void setHiloTips();

    Id raceId_;
    std::map<Id, std::vector<TournamentMachine>> machineList_;  // by raceId
    Id requestedRaceId_ = 0;                                    // of the latest request for machines
    std::vector<Row> rows_;
};

}  // namespace slots
