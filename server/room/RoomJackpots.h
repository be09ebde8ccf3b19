#pragma once

#include <functional>
#include <map>
#include <optional>
#include <vector>

#include "server/Reply.h"
#include "server/ServerState.h"

namespace server {

// The jackpots that all players of a machine share. They grow with time, and restart at their initial value
// when won.
class RoomJackpots {
  public:
    explicit RoomJackpots(ServerState& state);

    // Adds the machine's jackpots to a room message, as fields j1, j2 and so on.
    void addFields(const Machine& machine, Json& fields) const;

    // Returns the current values, lowest first; empty if the machine has no jackpots.
    std::vector<Chips> values(const Machine& machine) const;

    // Resets a jackpot that the player has won, announces it in the reply and returns its value.
    Chips win(const Machine& machine, std::size_t level, Reply& reply);

    // Lets the jackpots grow and bots win. Returns whether a bot has won one, which must be saved.
    bool tick(bool bots, Reply& reply);

    CommandError listValues(const Parameters& parameters, Reply& reply);

    Json toJson() const;
    void restore(const Json& json);

  private:
    struct Level {
        double value;
        double growth;  // per GROWTH_INTERVAL_SECONDS
        double nextBotWinAt = 0;
    };
    struct MachineJackpots {
        std::vector<Level> levels;
        double lastWinAt = 0;
    };

    Chips payOut(const Machine& machine, std::size_t level, const Json& winner, Reply& announcement);
    void addRoomUpdate(Reply& reply) const;
    void drawBotWins(const Machine& machine, MachineJackpots& jackpots, Reply& reply);
    // In themed worlds, jackpots grow with the player's level, like the bets that can win them.
    Chips factor() const {
        return state_.account.playsThemedWorlds() ? state_.account.rewardMultiplier() : 1;
    }

    ServerState& state_;
    std::map<int, MachineJackpots> jackpots_;
    double lastGrowthAt_ = 0;
    double nextUpdate_ = 0;
};

}  // namespace server
