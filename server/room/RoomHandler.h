#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"
#include "server/room/RoomJackpots.h"
#include "server/room/RoomPlayers.h"

namespace server {

// Entering, leaving and opening machines, and what they keep for the player.
class RoomDesk {
  public:
    RoomDesk(World& world, RoomJackpots& jackpots, RoomLife& life)
        : world_(world), jackpots_(jackpots), life_(life) {}

    void addCommands(CommandTable& table);

  private:
    Refusal playSlots(const Parameters& parameters, Reply& reply);
    Refusal exitRoom(const Parameters& parameters, Reply& reply);
    Refusal unlock(const Parameters& parameters, Reply& reply);
    Refusal claimUserJackpot(const Parameters& parameters, Reply& reply);
    Refusal getUserLevel(const Parameters& parameters, Reply& reply);

    bool isOpen(const Machine& machine) const;
    bool letsIn(const Machine& machine) const;
    Chips playOutInLockedMachine();
    Json waitingFor(Progress& progress);

    World& world_;
    RoomJackpots& jackpots_;
    RoomLife& life_;
    // Until he leaves: whose line was lost finds his seat again, whatever is locked by then.
    const Machine* comesFrom_ = nullptr;
};

}  // namespace server
