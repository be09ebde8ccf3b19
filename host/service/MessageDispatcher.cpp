#include "host/service/MessageDispatcher.h"

#include <algorithm>
#include <cstdlib>

#include "engine/base/Log.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/packs/ResourcePackManager.h"
#include "host/packs/SlotsResourcePackManager.h"
#include "host/service/CommandSender.h"
#include "host/service/GameServiceClientManager.h"
#include "host/service/LoginFlow.h"
#include "host/session/SessionManager.h"

namespace host {

namespace {

using Kind = server::Message::Kind;
using engine::jsonValue;

GameServiceClientManager& clients() {
    return GameServiceClientManager::sharedInstance();
}

CommandSender& commands() {
    return CommandSender::sharedInstance();
}

// Reads a number from a response, which contains numbers as text.
std::int64_t number(const Json& fields, const char* key, std::int64_t fallback = 0) {
    const auto text = jsonValue<std::string>(fields, key, "");
    if (text.empty()) return fallback;
    return std::clamp<std::int64_t>(std::strtoll(text.c_str(), nullptr, 10), -server::MAX_CHIPS,
                                    server::MAX_CHIPS);
}

int intNumber(const Json& fields, const char* key, int fallback) {
    constexpr int MAX = 1'000'000'000;
    return static_cast<int>(std::clamp<std::int64_t>(number(fields, key, fallback), -MAX, MAX));
}

void addPlayer(const std::string& zone, const Json& fields) {
    auto client = clients().serviceClientForName(zone);
    if (!client) return;
    OnlineUserModel player;
    player.setUserId(idText(fields, "userId"));
    player.setPlayId(jsonValue<std::int64_t>(fields, "playId", 0));
    player.setNickname(jsonValue<std::string>(fields, "nickname", ""));
    player.setIcon(jsonValue<std::string>(fields, "icon", ""));
    player.setChipsNumber(jsonValue<Chips>(fields, "chips", 0));
    player.setVipLevel(jsonValue(fields, "vipLevel", 0));
    const PlayerInfo* self = SessionManager::sharedManager().getPlayerInfo();
    client->addPlayer(player, self && self->getUserId() == player.getUserId());
}

// Updates the host's records from a response before the game receives it.
void updateHost(const std::string& zone, const std::string& name, const Json& fields) {
    SessionManager& session = SessionManager::sharedManager();
    if (name == "getuserlevel") {
        session.readLevel(intNumber(fields, "el", 1), number(fields, "es"), number(fields, "ea"));
        session.setSlotsBetMultiplier(intNumber(fields, "sb", 1));
        session.readUnlockedMachines(jsonValue(fields, "ml", Json::array()));
    } else if (auto client = clients().serviceClientForName(zone)) {
        const auto user = jsonValue<std::string>(fields, "uid", "");
        if (name == "UserExitRoomMessage") client->removePlayer(user);
        if (name == server::PLAYER_CHIPS) client->updateChips(user, number(fields, "chips"));
    }
}

void handleResponse(const std::string& zone, const server::Message& message) {
    if (HostContext::get().options().opensDeveloperMenu)
        engine::Log::write(engine::LogLevel::Info, message.name + " " + message.fields.dump());
    updateHost(zone, message.name, message.fields);
    if (!clients().responseHandlerForName(zone)->deliver(message.name, message.fields))
        commands().rejectResponse(message);
    // Tells the log-in about lost and restored connections only now, as it makes the game enter its room
    // again. The game must know about the change first.
    if (message.name == "ConnectionLostMessage") {
        LoginFlow::sharedInstance().connectionLost();
        SlotsResourcePackManager::sharedInstance().connectionLost();
        ResourcePackManager::sharedInstance().connectionLost();
    } else if (message.name == "ConnectionResumeMessage") {
        LoginFlow::sharedInstance().connectionRestored();
    }
}

void postResult(const server::Message& message) {
    events().post(GameServiceErrorOrSuccessResponseMessage{
        jsonValue<std::string>(message.fields, "command", ""), jsonValue(message.fields, "success", false),
        jsonValue(message.fields, "code", 0), jsonValue<std::string>(message.fields, "message", "")});
}

void deliver(const std::string& zone, const server::Message& message) {
    switch (message.kind) {
        case Kind::PlayerRecord:
            SessionManager::sharedManager().readPlayerRecord(message.fields);
            break;
        case Kind::RoomPlayer:
            addPlayer(zone, message.fields);
            break;
        case Kind::Response:
            handleResponse(zone, message);
            break;
        case Kind::HostEvent:
            if (!postNamedEvent(message.name, message.fields)) {
                engine::Log::error("unknown server event " + message.name);
            }
            break;
        case Kind::CommandResult:
            postResult(message);
            break;
    }
}

}  // namespace

void deliver(const server::Batch& batch) {
    for (const server::Message& message : batch.messages) {
        if (commands().accept(message)) deliver(batch.zone, message);
    }
}

}  // namespace host
