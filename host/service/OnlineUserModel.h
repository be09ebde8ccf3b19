#pragma once

#include <string>

#include "host/Types.h"

namespace host {

// Player in a room.
class OnlineUserModel {
  public:
    const std::string& getUserId() const { return userId_; }
    void setUserId(const std::string& id) { userId_ = id; }
    std::int64_t getPlayId() const { return playId_; }
    void setPlayId(std::int64_t id) { playId_ = id; }
    const std::string& getNickname() const { return nickname_; }
    void setNickname(const std::string& name) { nickname_ = name; }
    const std::string& getIcon() const { return icon_; }
    void setIcon(const std::string& icon) { icon_ = icon; }
    Chips getChipsNumber() const { return chips_; }
    void setChipsNumber(Chips chips) { chips_ = chips; }
    int getVipLevel() const { return vipLevel_; }
    void setVipLevel(int level) { vipLevel_ = level; }

  private:
    std::string userId_;
    std::int64_t playId_ = 0;
    std::string nickname_;
    std::string icon_;
    Chips chips_ = 0;
    int vipLevel_ = 0;
};

}  // namespace host
