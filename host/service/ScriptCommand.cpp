#include "host/service/ScriptCommand.h"

#include "host/HostContext.h"
#include "host/service/CommandDesk.h"
#include "host/service/ServiceClient.h"

namespace host {

void ScriptCommand::requestCommand(const engine::Ref<ServiceClient>& client, const std::string& name,
                                   const CommandParameters& parameters) {
    if (!client) return;
    Json values = Json::object();
    for (const auto& [key, parameter] : parameters) values[key] = parameter.wireValue();
    HostContext::get().commands().send(client->name(), name, std::move(values));
}

void ScriptCommand::sendPublicMessage(const engine::Ref<ServiceClient>& client, const std::string& text) {
    if (client) HostContext::get().commands().send(client->name(), "publicmessage", {{"message", text}});
}

}  // namespace host
