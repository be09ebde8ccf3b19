#pragma once

#include <vector>

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// Everybody in the room that the player is in. At a machine the others come and go, win, lose and give
// presents; his rivals in a tournament stay.
class RoomPlayers {
  public:
    using Send = std::function<void(Reply&)>;

    RoomPlayers(ServerState& state, bool hasBots) : state_(state), hasBots_(hasBots) {}

    void addCommands(CommandTable& table);

    // Whoever comes back to the room meets the same players. The client is told of all, the player first.
    void enterRoom(const std::string& room, const std::vector<Json>& rivals, Reply& reply);
    void leaveRoom();

    void tick(const Send& send);

  private:
    struct Player {
        Json record;
        double nextSpinAt;
        double leavesAt;
    };

    static constexpr std::int64_t OWN_PLAY_ID = 1;

    CommandError getOnlineUsers(const Parameters& parameters, Reply& reply);
    CommandError publicMessage(const Parameters& parameters, Reply& reply);
    CommandError buyGift(const Parameters& parameters, Reply& reply);

    void addPlayer(Json record);
    void addBot();
    void addBots();
    bool isInRoom(std::int64_t number) const;
    void addPlayerRecords(Reply& reply) const;
    void play(Player& player, const Send& send);
    // Those whose time is over, but never so many that the room looks deserted.
    void removeLeavingBots(const Send& send);
    void addArrivingBot(const Send& send);

    ServerState& state_;
    bool hasBots_;
    std::string room_;
    std::vector<Player> players_;
    std::int64_t lastPlayId_ = OWN_PLAY_ID;  // none is given twice: what was meant for a leaver is for nobody
    double nextArrival_ = 0;
};

}  // namespace server
