#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// Opens and pays the bonus games that spins have won, oldest first.
class BonusGameHandler {
  public:
    explicit BonusGameHandler(ServerState& state) : state_(state) {}

    void addCommands(CommandTable& table);

  private:
    CommandError playGame(const Parameters& parameters, Reply& reply);
    CommandError betGame(const Parameters& parameters, Reply& reply);
    CommandError leaveGame(const Parameters& parameters, Reply& reply);

    // Returns the oldest pending bonus game at the player's seat, null if there is none.
    BonusGame* current();

    ServerState& state_;
};

}  // namespace server
