#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"
#include "server/machine/ForcedOutcome.h"
#include "server/room/RoomJackpots.h"

namespace server {

class TournamentHandler;

// Plays the spins in machine rooms and settles their bets, wins and rewards.
class SpinHandler {
  public:
    SpinHandler(ServerState& state, RoomJackpots& jackpots, TournamentHandler& tournaments)
        : state_(state), jackpots_(jackpots), tournaments_(tournaments) {}

    void addCommands(CommandTable& table);

  private:
    CommandError spin(const Parameters& parameters, Reply& reply);
    CommandError readForcedOutcome(const Parameters& parameters, std::optional<ForcedOutcome>& forced);

    CommandError play(const Parameters& parameters, const ForcedOutcome* wanted, Reply& reply);
    void playFree(MachineProgress& progress, const ForcedOutcome* forced, Reply& reply);
    void playPaid(MachineProgress& progress, const Bet& bet, const ForcedOutcome* forced, Reply& reply);

    void findFestivalGift(Reply& reply);
    void addSpinResponse(const Bet& bet, Chips win, bool doubled, Reply& reply) const;

    ServerState& state_;
    RoomJackpots& jackpots_;
    TournamentHandler& tournaments_;
    Spin result_;  // reused to avoid allocations
};

}  // namespace server
