#pragma once

#include <vector>

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// Everybody in the room that the player is in. At a machine the others come and go, win, lose and give
// presents; his rivals in a tournament stay.
class RoomLife {
  public:
    using Send = std::function<void(Reply&)>;

    RoomLife(World& world, bool lively) : world_(world), lively_(lively) {}

    void addCommands(CommandTable& table);

    // Whoever comes back to the room meets the same players. The client is told of all, the player first.
    void enterRoom(const std::string& room, const std::vector<Json>& rivals, Reply& reply);
    void leaveRoom();

    void tick(const Send& send);

  private:
    struct Player {
        Json record;
        double playsAt;
        double leavesAt;
    };

    static constexpr std::int64_t OWN_NUMBER = 1;

    Refusal getOnlineUsers(const Parameters& parameters, Reply& reply);
    Refusal publicMessage(const Parameters& parameters, Reply& reply);
    Refusal buyGift(const Parameters& parameters, Reply& reply);

    void seat(Json record);
    void invite();
    void fill();
    bool isHere(std::int64_t number) const;
    void introduce(Reply& reply) const;
    void play(Player& player, const Send& send);
    // Those whose time is over, but never so many that the room looks deserted.
    void sayGoodbye(const Send& send);
    void arrive(const Send& send);

    World& world_;
    bool lively_;
    std::string room_;
    std::vector<Player> players_;
    std::int64_t lastNumber_ = OWN_NUMBER;  // none is given twice: what was meant for a leaver is for nobody
    double nextArrival_ = 0;
};

}  // namespace server
