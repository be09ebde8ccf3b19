#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// Starts a series of free spins, takes the player's choices and pays the pot.
class SeriesDesk {
  public:
    explicit SeriesDesk(World& world) : world_(world) {}

    void addCommands(CommandTable& table);

  private:
    Refusal playFreeGame(const Parameters& parameters, Reply& reply);
    Refusal betFreeGame(const Parameters& parameters, Reply& reply);
    Refusal setWild(const Parameters& parameters, Reply& reply);
    // Requests may overtake each other on their way: an older one than the last that was taken says what the
    // player has thought better of, or belongs to another series.
    bool isOvertaken(std::uint64_t request) const { return request < world_.lastPlay; }
    Refusal choose(std::int64_t choice, std::uint64_t request);
    Refusal leaveFreeGame(const Parameters& parameters, Reply& reply);

    World& world_;
};

}  // namespace server
