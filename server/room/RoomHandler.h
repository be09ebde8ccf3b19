/*
 * Declares a handler without data of its own: it works through references on the shared state, the
 * jackpots and the players of the room. The command handlers are private, as they are reached
 * through the command table.
 */
#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"
#include "server/room/RoomJackpots.h"
#include "server/room/RoomPlayers.h"

namespace server {

// Handles entering, leaving and unlocking machines, and claims of personal prizes.
class RoomHandler {
  public:
    // All three objects must outlive the handler.
    RoomHandler(ServerState& state, RoomJackpots& jackpots, RoomPlayers& players)
        : state_(state), jackpots_(jackpots), players_(players) {}

    // The table is given `this`, so the handler must stay in place as long as commands are run.
    void addCommands(CommandTable& table);

  private:
    CommandError playSlots(const Parameters& parameters, Reply& reply);
    CommandError exitRoom(const Parameters& parameters, Reply& reply);
    CommandError unlock(const Parameters& parameters, Reply& reply);
    CommandError claimUserJackpot(const Parameters& parameters, Reply& reply);
    CommandError getUserLevel(const Parameters& parameters, Reply& reply);

    bool isOpenNow(const Machine& machine) const;
    Chips playPendingGamesIfLocked();
    // Requires a seat, whose machine resumes the series.
    Json describePendingGames(MachineProgress& progress);

    ServerState& state_;
    RoomJackpots& jackpots_;
    RoomPlayers& players_;
};

}  // namespace server
