#pragma once

#include <string>
#include <vector>

#include "engine/base/Ref.h"
#include "host/service/OnlineUserModel.h"

namespace host {

// The player's connection to one zone of the game server.
class ServiceClient {
  public:
    explicit ServiceClient(std::string name) : name_(std::move(name)) {}

    const std::string& name() const { return name_; }
    bool getIsLogin() const { return isLoggedIn_; }
    // Requests a log-in. The server knows the player, so the parameters have no effect.
    void login(const std::string& address = "", const std::string& userId = "",
               const std::string& accountType = "");
    void exitRoom(const std::string& room);

    std::int64_t getPlayerId() const { return playerId_; }  // > 0 seated, -1 spectator, 0 in no room
    // The server seats players when they enter a room, so these functions have no effect.
    void sitDown() {}
    void standUp() {}
    const std::vector<OnlineUserModel>& getGameRoomPlayerList() const { return players_; }
    const OnlineUserModel* getPlayerInfoByUserId(const std::string& userId) const;

    // The following functions are for the host and for test scenes.
    void setLoggedIn(bool on) { isLoggedIn_ = on; }
    void addPlayer(const OnlineUserModel& player, bool self);
    void removePlayer(const std::string& userId);
    void updateChips(const std::string& userId, Chips chips);
    void leaveRoom();

  private:
    std::string name_;
    bool isLoggedIn_ = false;
    std::int64_t playerId_ = 0;
    std::vector<OnlineUserModel> players_;
};

}  // namespace host
