#pragma once

#include "Slots/App/View/Public/TournamentWidgets.h"
#include "Slots/App/View/Tournament/SlotsTournamentPopup.h"

namespace slots {

// The credits are gone: back to the tournaments, or a new game for a new entry fee.
class SlotsTournamentNoCredits : public SlotsTournamentPopup {
  public:
    explicit SlotsTournamentNoCredits(TournamentResult result) : result_(std::move(result)) {}

  protected:
    void loadUI() override;

  private:
    void onNewGame();
    void receiveCanNewGameMessage(bool isInGame);
    void startNewGame();
    void endWaiting();

    const TournamentResult result_;
    Id machineId_ = 0;
    Ref<Button> newGame_;
};

}  // namespace slots
