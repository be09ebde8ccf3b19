#pragma once

#include "Common/CurrentTournament.h"
#include "Slots/App/View/Tournament/SlotsTournamentPopup.h"

namespace slots {

struct SlotsTournamentCanNewGameMessage;

// Pop-up for a player without credits while the rivals play on. Shows the player's score and the first prize;
// the player can go back to the tournaments or, at most machines, pay for a new game.
class SlotsTournamentNoCredits : public SlotsTournamentPopup {
  public:
    SlotsTournamentNoCredits(std::string machineName, CurrentTournament tournament, Chips score)
        : machineName_(std::move(machineName)), tournament_(std::move(tournament)), score_(score) {}

  protected:
    void loadUI() override;

  private:
    void onNewGame();
    void receiveCanNewGameMessage(const SlotsTournamentCanNewGameMessage& response);
    void startNewGame(Chips cost);
    void setLoading(bool isLoading);

    const std::string machineName_;
    const CurrentTournament tournament_;
    const Chips score_;
    Id machineId_ = 0;
    Ref<Button> newGame_;
    Ref<Node> spinner_;
};

}  // namespace slots
