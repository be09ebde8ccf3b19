#pragma once

#include "Slots/App/AppContext.h"

namespace slots {

// The lobby edition, which offers the machines in a lobby.
class SlotsApp : public AppContext {
  public:
    // Opens the developer menu, the machine that the host wants joined, or the lobby.
    void run() override;
};

}  // namespace slots
