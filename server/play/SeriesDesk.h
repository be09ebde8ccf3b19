#pragma once

#include "server/CommandTable.h"
#include "server/World.h"

namespace server {

// What surrounds the free spins of a series: its start, the player's choices and its payout.
class SeriesDesk {
  public:
    explicit SeriesDesk(World& world) : world_(world) {}

    void enter(CommandTable& table);

    void choiceRefused();

  private:
    Refusal playFreeGame(const Parameters& parameters, Reply& reply);
    Refusal betFreeGame(const Parameters& parameters, Reply& reply);
    Refusal setWild(const Parameters& parameters, Reply& reply);
    Refusal choose(std::int64_t choice);
    Refusal leaveFreeGame(const Parameters& parameters, Reply& reply);

    World& world_;
};

}  // namespace server
