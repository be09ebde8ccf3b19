#pragma once

#include <functional>
#include <map>
#include <optional>
#include <vector>

#include "server/Reply.h"
#include "server/ServerState.h"

namespace server {

// The jackpots that all players of a machine play for. They grow with time; one that is won starts anew.
class RoomJackpots {
  public:
    using Send = std::function<void(Reply&)>;

    explicit RoomJackpots(ServerState& state);

    bool hasJackpots(const Machine& machine) const { return jackpots_.contains(machine.id); }

    // Adds j1 to j3 of a machine to a room message.
    void addFields(const Machine& machine, Json& fields) const;

    // Lowest first. Empty where there are none.
    std::vector<Chips> values(const Machine& machine) const;

    // The player has won it, and the reply tells him: returns how much.
    Chips win(const Machine& machine, std::size_t level, Reply& reply);

    bool tick(bool bots, const Send& send);  // true: somebody else has won one, which is worth saving

    CommandError listValues(const Parameters& parameters, Reply& reply);

    Json toJson() const;
    void restore(const Json& json);

  private:
    struct Level {
        double value;
        double growth;  // growth an interval
        double nextBotWinAt = 0;
    };
    struct MachineJackpots {
        std::vector<Level> levels;
        double lastWinAt = 0;
    };

    Chips payOut(const Machine& machine, std::size_t level, const Json& winner, Reply& news);
    void pushRoomUpdate(const Send& send) const;
    bool drawBotWins(const Machine& machine, MachineJackpots& jackpots, const Send& send);
    // In worlds they count so many times, as the stakes do that can win them.
    Chips factor() const {
        return state_.account.playsThemedWorlds() ? state_.account.rewardMultiplier() : 1;
    }

    ServerState& state_;
    std::map<int, MachineJackpots> jackpots_;
    double lastGrowthAt_ = -1;
    double nextUpdate_ = 0;
};

}  // namespace server
