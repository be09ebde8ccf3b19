#pragma once

#include <string>

#include "engine/base/Ref.h"
#include "host/Types.h"

namespace host {

class ServiceClient;

// Ready-made requests about the player.
class UserCommand {
  public:
    static void getUserLevel(const engine::Ref<ServiceClient>& client);
    static void getTaskBonus(const engine::Ref<ServiceClient>& client, int task);
    static void requestBasicUserInfo(const engine::Ref<ServiceClient>& client);
    static void requestUserDailyQuest(const engine::Ref<ServiceClient>& client);
    static void requestSpecialBonusTime(const engine::Ref<ServiceClient>& client);
    // A deal with the server, for instance a purchase.
    static void deal(const std::string& command, const Json& parameters);
    static void getSpecialBonus(const engine::Ref<ServiceClient>& client);
};

}  // namespace host
