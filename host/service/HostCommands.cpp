#include "host/service/HostCommands.h"

#include "engine/Engine.h"
#include "engine/base/Json.h"
#include "host/HostEvents.h"
#include "host/service/CommandSender.h"
#include "host/service/GameServiceClientManager.h"
#include "host/session/GameHallChallengeListManager.h"
#include "host/session/SessionManager.h"
#include "server/Protocol.h"

namespace host {

namespace {

void send(const engine::Ref<ServiceClient>& client, const std::string& command, Json parameters,
          CommandSender::ResultCallback done = nullptr) {
    if (client)
        CommandSender::sharedInstance().send(client->name(), command, std::move(parameters), std::move(done));
}

void send(const std::string& command, Json parameters = Json::object(),
          CommandSender::ResultCallback done = nullptr) {
    send(GameServiceClientManager::sharedInstance().getCurrentServiceClient(), command, std::move(parameters),
         std::move(done));
}

void onRatingResult(bool success, const Json&) {
    if (success) GameHallChallengeListManager::sharedInstance().onRatingRewarded();
}

}  // namespace

void ScriptCommand::requestCommand(const engine::Ref<ServiceClient>& client, const std::string& name,
                                   const CommandParameters& parameters) {
    send(client, name, Json(parameters));
}

void PublicCommand::sendMessage(const engine::Ref<ServiceClient>& client, const std::string& message) {
    send(client, "publicmessage", {{"message", message}});
}

void PublicCommand::requestLevelInfo(const engine::Ref<ServiceClient>& client) {
    send(client, "getuserlevel", Json::object());
}

void PublicCommand::requestRaceTime(const engine::Ref<ServiceClient>& client) {
    send(client, "getracelevels", {{"t", 1}});
}

void PublicCommand::requestBankruptBonus(bool take) {
    send("bankruptbonus", {{"take", take}}, [](bool success, const Json&) {
        if (success) return;  // after a success, the server sends this event
        BankruptBonusCallbackMessage refused;
        refused.remainTimes = SessionManager::sharedManager().getBrokeRemainCount();
        events().post(refused);
    });
}

void CommonCommand::rateReward() {
    send("ratereward", Json::object(), onRatingResult);
}

void CommonCommand::requestGameResource() {
    engine::Engine::get().director().defer([] { events().post(RequestGameResourceMessage{}); });
}

void UserCommand::getUserLevel() {
    send("getuserlevel");
}

void UserCommand::getTaskBonus(int task) {
    send("taskbonus", {{"id", task}}, onRatingResult);
}

void UserCommand::requestUserDailyQuest() {
    send("quests");
}

void UserCommand::requestSpecialBonusTime() {
    send("specialbonustime");
}

void UserCommand::getSpecialBonus() {
    send("specialbonus");
}

void UserCommand::request(const std::string& command, const Json& parameters, ResultCallback done) {
    CommandSender::sharedInstance().send(server::SLOTS_ZONE, command, parameters, std::move(done));
}

bool UserCommand::isPending(const std::string& command, const Json& parameters) {
    return CommandSender::sharedInstance().isPending(command, parameters);
}

}  // namespace host
