#pragma once

#include <functional>
#include <string>

#include "engine/base/Ref.h"
#include "host/service/CommandParameter.h"

// Requests of the game and of the host's pages; SlotsCommand sends those of machines and tournaments.
// Commands without a client parameter are sent by the current service client, and not at all if there is
// none. UserCommand::request() needs none.
namespace host {

class ServiceClient;

struct ScriptCommand {
    static void requestCommand(const engine::Ref<ServiceClient>& client, const std::string& name,
                               const CommandParameters& parameters);
};

struct PublicCommand {
    // Sends a chat message to the room: a phrase, or "#ChatIcon_" and a number.
    static void sendMessage(const engine::Ref<ServiceClient>& client, const std::string& message);
    // Requests the player's level and what depends on it.
    static void requestLevelInfo(const engine::Ref<ServiceClient>& client);
    // Requests the types of tournaments.
    static void requestRaceTime(const engine::Ref<ServiceClient>& client);
    // Requests free chips for a player with few chips. BankruptBonusCallbackMessage follows, even after a
    // refusal.
    static void requestBankruptBonus(bool take);
};

struct CommonCommand {
    static void rateReward();
    // Only posts RequestGameResourceMessage, because there are no resources to load.
    static void requestGameResource();
};

// Requests about the player.
struct UserCommand {
    static void getUserLevel();
    static void getTaskBonus(int task);
    static void requestUserDailyQuest();
    static void requestSpecialBonusTime();
    static void getSpecialBonus();
    using ResultCallback = std::function<void(bool success, const Json& result)>;
    // Sends a request, for example a purchase, to server::SLOTS_ZONE.
    static void request(const std::string& command, const Json& parameters, ResultCallback done = nullptr);
    // Whether the same request is pending, even if the page that sent it has closed.
    static bool isPending(const std::string& command, const Json& parameters);
};

}  // namespace host
