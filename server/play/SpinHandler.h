#pragma once

#include "server/CommandTable.h"
#include "server/ServerState.h"
#include "server/machine/ForcedOutcome.h"
#include "server/room/RoomJackpots.h"

namespace server {

class RaceDesk;

// Plays the spins of the machine rooms and books what they cost and bring.
class SpinDesk {
  public:
    SpinDesk(World& world, RoomJackpots& jackpots, RaceDesk& races)
        : world_(world), jackpots_(jackpots), races_(races) {}

    void addCommands(CommandTable& table);

  private:
    Refusal spin(const Parameters& parameters, Reply& reply);
    Refusal readForcedOutcome(const Parameters& parameters, std::optional<Forced>& forced);

    Refusal play(const Parameters& parameters, const Forced* wanted, Reply& reply);
    void playFree(Progress& progress, const Forced* forced, Reply& reply);
    void playPaid(Progress& progress, const Stake& stake, const Forced* forced, Reply& reply);

    void findFestivalGift(Reply& reply);
    void answer(const Stake& stake, Chips win, bool doubled, Reply& reply) const;

    World& world_;
    RoomJackpots& jackpots_;
    RaceDesk& races_;
    Spin result_;  // kept, so that a spin needs no new memory
};

}  // namespace server
