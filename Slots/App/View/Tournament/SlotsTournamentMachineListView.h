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

// The machines on which a kind of tournament is held. Tabs change the kind; a tap on a machine leads to its
// tournament. Of the time-limit kind, the rows are levels of one machine, and a tap only closes the page.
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
    // Picture and name, cost and prize. Gives back the length of a game.
    static Ref<Label> addDescription(Node& row, const SlotsMachineInfo& machine,
                                     const TournamentMachine& item, double cost, double prize);
    static void addInGameMark(Label& length, int games);

    void onPlayNewTournament(std::size_t row);
    // Whoever may not enter yet is told how to.
    bool checkRoomUnlock(const SlotsMachineInfo& machine);
    void LongTargetCallback(std::size_t row);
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
    std::map<Id, std::vector<TournamentMachine>> machineList_;  // by race, as first received
    Id requestedRaceId_ = 0;                                    // whose machines were asked for last
    std::vector<Row> rows_;
    bool wasLongPress_ = false;  // the press that ends now was a long one
};

}  // namespace slots
