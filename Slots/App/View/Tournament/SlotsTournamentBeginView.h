#pragma once

#include "Common/CurrentTournament.h"
#include "Common/Messages.h"
#include "Slots/App/View/Tournament/SlotsTournamentPage.h"

namespace slots {

struct SlotsTournamentLevelInfo;

// Returns the data of a tournament for the machine screen and its pop-ups.
CurrentTournament createTournament(const TournamentMachine& machine, const SlotsTournamentLevelInfo& level);

// Page of one machine's tournament: players, prizes, time left, and the button to enter.
class SlotsTournamentBeginView : public SlotsTournamentPage {
  public:
    SlotsTournamentBeginView(const TournamentMachine& machine, Id raceId)
        : machineItem_(machine), raceId_(raceId) {}
    void init() override;

  protected:
    std::string getWidgetJsonName() const override { return "Slots/tournament/Slots_Tournamnet_History"; }
    void loadUI() override;

  private:
    void addHeader(Node& titleBar);
    void addBeginButton(Node& bottomBar);
    void addCountdown(Node& titleBar);
    void showCost(Chips cost);
    void refreshRankPercentList();
    void requestTournamentInfo();
    void refreshRaceInfo(const SlotsTournamentMachineInfoMessage& info);
    void startTimer();
    void countDown();
    void refreshTimerLabel();
    void onBeginGame();
    void enterScriptGame();

    TournamentMachine machineItem_;
    const Id raceId_;
    SlotsTournamentMachineInfoMessage raceInfo_;
    int intervalCount_ = 0;  // seconds since raceInfo_ was received
    TimerHandle timer_;
    Ref<Label> cost_, players_, time_, beginText_;
    Ref<Button> beginButton_;
};

}  // namespace slots
