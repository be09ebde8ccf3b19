#pragma once

#include "Common/Prelude.h"

namespace slots {

// Interface of the players' seats on the machine screen. Tournaments have their own seats.
class PlayerPanel : public Node {
  public:
    // Fills the seats. Called when the room has been joined.
    virtual void initPlayerList() {}
    // Hides the seats, as in some free spins and bonus games, or shows them again.
    virtual void setVisibleWithChildren(bool isVisible) { setVisible(isVisible); }
    // Opens the gift shop for a player of the room.
    virtual void openGiftView(Id /*playerId*/) {}
};

}  // namespace slots
