#pragma once

#include "Common/Messages.h"
#include "Slots/App/View/Public/PlayerPanel.h"

namespace slots {

// The ranking of a tournament, in place of the seats.
class TournamentPlayerPanel : public PlayerPanel {
  public:
    virtual void refreshPlayerList(const TournamentState&) {}
    // A machine may need one edge of the screen for itself.
    virtual void setColumnVisible(bool /*isLeft*/, bool /*isVisible*/) {}
};

}  // namespace slots
