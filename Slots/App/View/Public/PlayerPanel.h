#pragma once

#include "Common/Prelude.h"

namespace slots {

// The seats of the players in the room as the machine screen drives them; tournaments have their own.
class PlayerPanel : public Node {
  public:
    // The room has been joined: the seats can be filled.
    virtual void initPlayerList() {}
    // Free spins and bonus games take the place of the seats.
    virtual void setVisibleWithChildren(bool isVisible) { setVisible(isVisible); }
    // The gift shop, opened on a player of the room.
    virtual void openGiftView(Id /*playerId*/) {}
};

}  // namespace slots
