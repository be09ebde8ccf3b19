#pragma once

#include <string>

#include "engine/base/Ref.h"
#include "host/service/CommandParameter.h"

namespace host {

class ServiceClient;

// The game's own commands.
class ScriptCommand {
  public:
    static void requestCommand(const engine::Ref<ServiceClient>& client, const std::string& name,
                               const CommandParameters& parameters = {});
    static void sendPublicMessage(const engine::Ref<ServiceClient>& client, const std::string& text);
};

}  // namespace host
