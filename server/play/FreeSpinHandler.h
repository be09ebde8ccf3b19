#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// Starts a series of free spins, takes the player's choices and pays the pot.
class FreeSpinHandler {
  public:
    explicit FreeSpinHandler(ServerState& state) : state_(state) {}

    void addCommands(CommandTable& table);

  private:
    CommandError playFreeGame(const Parameters& parameters, Reply& reply);
    CommandError betFreeGame(const Parameters& parameters, Reply& reply);
    CommandError setWild(const Parameters& parameters, Reply& reply);
    // Requests may overtake each other on their way: an older one than the last that was taken says what the
    // player has thought better of, or belongs to another series.
    bool isStale(std::uint64_t request) const { return request < state_.lastPlayRequest; }
    CommandError choose(std::int64_t choice, std::uint64_t request);
    CommandError leaveFreeGame(const Parameters& parameters, Reply& reply);

    ServerState& state_;
};

}  // namespace server
