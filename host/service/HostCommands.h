#pragma once

#include <functional>
#include <string>

#include "engine/base/Ref.h"
#include "host/service/CommandParameter.h"

// What the game and the host's pages ask of the server; a machine's own requests are built by SlotsCommand.
// Where no service client is named the current one sends it; without a client nothing is sent. Everything
// leaves through CommandDesk::send.
namespace host {

class ServiceClient;

struct ScriptCommand {
    static void requestCommand(const engine::Ref<ServiceClient>& client, const std::string& name,
                               const CommandParameters& parameters);
};

// Requests that all games of the host share.
struct PublicCommand {
    // A chat line for the room: a phrase, or "#ChatIcon_" and a number.
    static void sendMessage(const engine::Ref<ServiceClient>& client, const std::string& message);
    // What the lobby knows of the player's level, and of the tournaments and their times.
    static void requestLevelInfo(const engine::Ref<ServiceClient>& client);
    static void requestRaceTime(const engine::Ref<ServiceClient>& client);
    // Comes back as BankruptBonusCallbackMessage, refused or not.
    static void requestBankruptBonus(bool take);
};

struct CommonCommand {
    static void rateReward();
    // There is nothing to load: answered by RequestGameResourceMessage in the next frame.
    static void requestGameResource();
};

// Requests about the player.
struct UserCommand {
    static void getUserLevel();
    static void getTaskBonus(int task);
    static void requestUserDailyQuest();
    static void requestSpecialBonusTime();
    static void getSpecialBonus();
    // A deal of the host's own pages, for instance a purchase: always with the slots zone.
    using ResultCallback = std::function<void(bool success, const Json& result)>;
    static void request(const std::string& command, const Json& parameters, ResultCallback done = nullptr);
    // The same deal is still to be answered: a second one would be refused.
    static bool isPending(const std::string& command, const Json& parameters);
};

}  // namespace host
