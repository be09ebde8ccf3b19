#pragma once

#include "Common/Messages.h"
#include "Slots/App/View/Tournament/SlotsTournamentPage.h"

namespace slots {

// Page that lists the player's finished tournaments.
class SlotsTournamentHistoryView : public SlotsTournamentPage {
  public:
    void init() override;

  protected:
    std::string getWidgetJsonName() const override { return "Slots/tournament/Slots_Tournamnet_History"; }
    void loadUI() override;

  private:
    void refreshHistoryList(const std::vector<TournamentHistoryEntry>& entries);
    void onOpenHistoryDetail(const TournamentHistoryEntry& entry);
};

// Page with the final ranking of one finished tournament.
class SlotsTournamentHistoryDetailView : public SlotsTournamentPage {
  public:
    explicit SlotsTournamentHistoryDetailView(const TournamentHistoryEntry& entry) : historyItem_(entry) {}
    void init() override;

  protected:
    std::string getWidgetJsonName() const override {
        return "Slots/tournament/Slots_Tournamnet_History_Detail";
    }
    void loadUI() override;

  private:
    void addHeader(Node& titleBar);
    void addTournamentLine(Node& bottomBar);
    void refreshHistoryDetailList(const std::vector<TournamentHistoryPlayer>& players);
    void addPlayer(const TournamentHistoryPlayer& player);

    const TournamentHistoryEntry historyItem_;
};

}  // namespace slots
