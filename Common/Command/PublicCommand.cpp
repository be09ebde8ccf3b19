#include "Common/Command/PublicCommand.h"

#include "host/service/CommonCommand.h"
#include "host/service/GameServiceClientManager.h"
#include "host/service/ScriptCommand.h"

namespace slots {

namespace {

auto currentClient() {
    return host::GameServiceClientManager::sharedInstance().getCurrentServiceClient();
}

}  // namespace

void PublicCommand::sendMessage(const Ref<host::ServiceClient>& client, const std::string& message) const {
    host::ScriptCommand::sendPublicMessage(client, message);
}

void PublicCommand::requestLevelInfo() const {
    if (const auto client = currentClient()) host::CommonCommand::getLevels(client);
}

void PublicCommand::requestRaceTime() const {
    if (const auto client = currentClient()) host::CommonCommand::getRacetime(client);
}

void PublicCommand::requestBankruptBonus(bool get) const {
    if (const auto client = currentClient()) host::CommonCommand::bankruptBonus(client, get);
}

}  // namespace slots
