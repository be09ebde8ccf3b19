#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// Opens, plays and pays the bonus games that spins have won, oldest first.
class BonusDesk {
  public:
    explicit BonusDesk(World& world) : world_(world) {}

    void addCommands(CommandTable& table);

  private:
    Refusal playGame(const Parameters& parameters, Reply& reply);
    Refusal betGame(const Parameters& parameters, Reply& reply);
    Refusal leaveGame(const Parameters& parameters, Reply& reply);

    // The game being played, or nothing.
    BonusGame* current();

    World& world_;
};

}  // namespace server
