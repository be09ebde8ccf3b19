#include "host/service/UserCommand.h"

#include "engine/base/Json.h"
#include "host/HostContext.h"
#include "host/HostEvents.h"
#include "host/service/CommandDesk.h"
#include "host/service/ServiceClient.h"
#include "host/session/GameHallChallengeListManager.h"
#include "server/Protocol.h"

namespace host {

namespace {

void send(const engine::Ref<ServiceClient>& client, const char* command, Json parameters = Json::object(),
          CommandDesk::Done done = nullptr) {
    if (client)
        HostContext::get().commands().send(client->name(), command, std::move(parameters), std::move(done));
}

}  // namespace

void UserCommand::getUserLevel(const engine::Ref<ServiceClient>& client) {
    send(client, "getuserlevel");
}

void UserCommand::getTaskBonus(const engine::Ref<ServiceClient>& client, int task) {
    send(client, "taskbonus", {{"id", task}}, [](bool success, const Json&) {
        if (success) GameHallChallengeListManager::sharedInstance().ratingRewarded();
    });
}

void UserCommand::requestBasicUserInfo(const engine::Ref<ServiceClient>& client) {
    if (client)
        HostContext::get().nextFrame([] { events().post(GetMyselfBasicUserInfoFromServerMessagee{}); });
}

void UserCommand::requestUserDailyQuest(const engine::Ref<ServiceClient>& client) {
    send(client, "quests");
}

void UserCommand::requestSpecialBonusTime(const engine::Ref<ServiceClient>& client) {
    send(client, "specialbonustime");
}

void UserCommand::deal(const std::string& command, const Json& parameters) {
    HostContext::get().commands().send(server::SLOTS_ZONE, command, parameters);
}

void UserCommand::getSpecialBonus(const engine::Ref<ServiceClient>& client) {
    send(client, "specialbonus");
}

}  // namespace host
