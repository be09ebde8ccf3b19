#pragma once

#include <functional>

#include "Common/Messages.h"
#include "Common/PlayedTournament.h"
#include "Slots/App/View/Tournament/SlotsTournamentPopup.h"

namespace slots {

// The credits are gone, but the others play on: how the player stands, and what that would bring him. From
// here he goes back to the tournaments, or into a new game for a new entry fee.
class SlotsTournamentNoCredits : public SlotsTournamentPopup {
  public:
    SlotsTournamentNoCredits(std::string machineName, PlayedTournament tournament, TournamentState standing,
                             std::function<std::int64_t()> secondsLeft)
        : machineName_(std::move(machineName)),
          tournament_(std::move(tournament)),
          standing_(std::move(standing)),
          secondsLeft_(std::move(secondsLeft)) {}

  protected:
    void loadUI() override;

  private:
    void showStanding(const TournamentState& standing);
    void showTimeLeft();
    void onNewGame();
    void receiveCanNewGameMessage(bool isInGame);
    void startNewGame();
    void endWaiting();

    const std::string machineName_;
    const PlayedTournament tournament_;
    const TournamentState standing_;  // as the page opens
    const std::function<std::int64_t()> secondsLeft_;
    Id machineId_ = 0;
    Ref<Button> newGame_;
};

}  // namespace slots
