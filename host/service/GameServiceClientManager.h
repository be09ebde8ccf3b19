#pragma once

#include <map>
#include <string>

#include "engine/base/Ref.h"
#include "host/SharedInstance.h"
#include "host/service/ResponseHandler.h"
#include "host/service/ServiceClient.h"

namespace host {

// The connections to the server, one for each registered zone (part of the server), and the current one among
// them.
class GameServiceClientManager : public SharedInstance<GameServiceClientManager> {
  public:
    void registerServiceClient(const std::string& name);
    // Returns the connection to a server zone, or null if none is registered.
    engine::Ref<ServiceClient> serviceClientForName(const std::string& name) const;
    void setCurrentServiceClientName(const std::string& name) { current_ = name; }
    std::string getCurrentServiceClientName() const;             // "" = none
    engine::Ref<ServiceClient> getCurrentServiceClient() const;  // may be null
    // Returns the handler for the responses of a server zone. Creates it if necessary, because scenes can add
    // their functions before the client is registered.
    engine::Ref<ResponseHandler> responseHandlerForName(const std::string& name);
    const std::map<std::string, engine::Ref<ServiceClient>>& all() const { return clients_; }

  private:
    std::map<std::string, engine::Ref<ServiceClient>> clients_;
    std::map<std::string, engine::Ref<ResponseHandler>> handlers_;
    std::string current_;
};

}  // namespace host
