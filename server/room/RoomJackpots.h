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

    explicit RoomJackpots(World& world);

    bool at(const Machine& machine) const { return jackpots_.contains(machine.id); }

    // Adds j1 to j3 of a machine to a room message.
    void describe(const Machine& machine, Json& fields) const;

    // Lowest first. Empty where there are none.
    std::vector<Chips> values(const Machine& machine) const;

    // The player has won it, and the reply tells him: returns how much.
    Chips win(const Machine& machine, std::size_t level, Reply& reply);

    bool tick(bool bots, const Send& send);  // true: somebody else has won one, which is worth saving

    Refusal listValues(const Parameters& parameters, Reply& reply);

    Json toJson() const;
    void restore(const Json& json);

  private:
    struct Level {
        double value;
        double speed;  // growth an interval
        double nextBotWin = 0;
    };
    struct MachineJackpots {
        std::vector<Level> levels;
        double lastWin = 0;
    };

    Chips take(const Machine& machine, std::size_t level, const Json& winner, Reply& news);
    void updateRoom(const Send& send) const;
    bool botWin(const Machine& machine, MachineJackpots& jackpots, const Send& send);
    // In worlds they count so many times, as the stakes do that can win them.
    Chips factor() const { return world_.account.playsWorlds() ? world_.account.presentFactor() : 1; }

    World& world_;
    std::map<int, MachineJackpots> jackpots_;
    double grownAt_ = -1;
    double nextUpdate_ = 0;
};

}  // namespace server
