#pragma once

#include <functional>
#include <map>
#include <optional>
#include <vector>

#include "server/Reply.h"
#include "server/World.h"

namespace server {

// The jackpots that all players of a machine play for. They grow with time; after a win the value
// stays in place until the winner's reels stand, then starts anew.
class RoomJackpots {
  public:
    using Send = std::function<void(Reply&)>;

    explicit RoomJackpots(World& world);

    bool at(const Machine& machine) const { return jackpots_.contains(machine.id); }

    // Adds j1 to j3 of a machine to a room message.
    void describe(const Machine& machine, Json& fields) const;

    // Lowest first; 0 = won, and not announced yet. Empty where there are none.
    std::vector<Chips> values(const Machine& machine) const;

    // The player has won it: returns how much, and plans the announcement.
    Chips win(const Machine& machine, std::size_t level);

    void tick(bool bots, const Send& send);

    Refusal listValues(const Parameters& parameters, Reply& reply);

    Json toJson() const;
    void restore(const Json& json);

  private:
    struct Level {
        double value;
        double speed;  // growth an interval
        bool won = false;
        double nextBotWin = 0;
    };
    struct Machines {
        std::vector<Level> levels;
        double lastWin = 0;
    };
    struct Announcement {
        double at;
        int machine;
        std::size_t level;
        Json winner;
    };

    Chips take(const Machine& machine, std::size_t level, Json winner, double delay);
    void announce(const Announcement& won, const Send& send);
    void updateRoom(const Send& send) const;
    void botWin(const Machine& machine, Machines& jackpots);

    World& world_;
    std::map<int, Machines> jackpots_;
    std::vector<Announcement> announcements_;
    double grownAt_ = -1;
    double nextUpdate_ = 0;
};

}  // namespace server
