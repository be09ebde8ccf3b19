#include "host/service/ServiceClient.h"

#include <algorithm>

#include "host/service/CommandSender.h"
#include "host/service/LoginFlow.h"

namespace host {

void ServiceClient::login(const std::string&, const std::string&, const std::string&) {
    LoginFlow::sharedInstance().login(name_);
}

void ServiceClient::exitRoom(const std::string& room) {
    CommandSender::sharedInstance().send(name_, "exitroom", {{"room", room}});
    leaveRoom();
}

const OnlineUserModel* ServiceClient::getPlayerInfoByUserId(const std::string& userId) const {
    auto found = std::find_if(players_.begin(), players_.end(),
                              [&](const OnlineUserModel& player) { return player.getUserId() == userId; });
    return found == players_.end() ? nullptr : &*found;
}

void ServiceClient::addPlayer(const OnlineUserModel& player, bool self) {
    if (self) {
        leaveRoom();  // the player's own record is the first that the server sends about a new room
        playerId_ = player.getPlayId();
    }
    auto found = std::find_if(players_.begin(), players_.end(),
                              [&](const OnlineUserModel& p) { return p.getUserId() == player.getUserId(); });
    if (found == players_.end()) {
        players_.push_back(player);
    } else {
        *found = player;
    }
}

void ServiceClient::removePlayer(const std::string& userId) {
    std::erase_if(players_, [&](const OnlineUserModel& player) { return player.getUserId() == userId; });
}

void ServiceClient::updateChips(const std::string& userId, Chips chips) {
    for (OnlineUserModel& player : players_) {
        if (player.getUserId() == userId) player.setChipsNumber(chips);
    }
}

void ServiceClient::leaveRoom() {
    playerId_ = 0;
    players_.clear();
}

}  // namespace host
