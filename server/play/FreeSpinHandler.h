#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// Handles the player's choices for free spins and pays the total win.
class FreeSpinHandler {
  public:
    explicit FreeSpinHandler(ServerState& state) : state_(state) {}

    void addCommands(CommandTable& table);

  private:
    CommandError playFreeGame(const Parameters& parameters, Reply& reply);
    CommandError betFreeGame(const Parameters& parameters, Reply& reply);
    CommandError setWild(const Parameters& parameters, Reply& reply);
    // Whether a newer spin or choice was accepted before. Requests can overtake each other, and an older one
    // is then outdated or meant for other free spins.
    bool isStale(std::uint64_t request) const { return request < state_.lastPlayRequest; }
    CommandError choose(std::int64_t choice, std::uint64_t request);
    CommandError leaveFreeGame(const Parameters& parameters, Reply& reply);

    ServerState& state_;
};

}  // namespace server
