#pragma once

#include <vector>

#include "server/CommandTable.h"
#include "server/ServerState.h"

namespace server {

// The players in the current room. Bots at a machine come and go, win, lose and send gifts; rivals in a
// tournament stay.
class RoomPlayers {
  public:
    RoomPlayers(ServerState& state, bool hasBots) : state_(state), hasBots_(hasBots) {}

    void addCommands(CommandTable& table);

    // Fills the room with the rivals, or with bots if there are none, and sends all records, the player's
    // first. After a lost connection, the player meets the same players again.
    void enterRoom(const std::string& room, const std::vector<Json>& rivals, Reply& reply);
    void leaveRoom();
    // Whether the player has entered this room and not left it. Also true after a lost connection.
    bool isIn(const std::string& room) const { return room == room_; }

    void tick(Reply& reply);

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
    void play(Player& player, Reply& reply);
    // Removes bots whose stay is over, but keeps at least MIN_BOTS.
    void removeLeavingBots(Reply& reply);
    void addArrivingBot(Reply& reply);

    ServerState& state_;
    bool hasBots_;
    std::string room_;
    std::vector<Player> players_;
    // Numbers are never reused, so that no new player gets a gift for one who left.
    std::int64_t lastPlayId_ = OWN_PLAY_ID;
    double nextArrival_ = 0;
};

}  // namespace server
