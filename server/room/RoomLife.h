#pragma once

#include <vector>

#include "server/CommandTable.h"
#include "server/World.h"

namespace server {

// The other players at the machine: they come and go, win, lose and give presents.
class RoomLife {
  public:
    using Send = std::function<void(Reply&)>;

    RoomLife(World& world, bool lively) : world_(world), lively_(lively) {}

    void enter(CommandTable& table);

    void fill();
    void clear() { players_.clear(); }

    // Records of everybody seated, the player first.
    void introduce(Reply& reply) const;

    void tick(const Send& send);

  private:
    struct Player {
        Json record;
        double playsAt;
        double leavesAt;
    };

    Refusal getOnlineUsers(const Parameters& parameters, Reply& reply);
    Refusal publicMessage(const Parameters& parameters, Reply& reply);

    Player invite();
    int freeSeat() const;
    void play(Player& player, const Send& send);
    // Those whose time is over, but never so many that the room looks deserted.
    void sayGoodbye(const Send& send);
    void arrive(const Send& send);

    World& world_;
    bool lively_;
    std::vector<Player> players_;
    double nextArrival_ = 0;
};

}  // namespace server
