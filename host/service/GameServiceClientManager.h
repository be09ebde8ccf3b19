#pragma once

#include <map>
#include <string>

#include "engine/base/Ref.h"
#include "host/service/ResponseHandler.h"
#include "host/service/ServiceClient.h"

namespace host {

// The service clients by zone name, and which of them is current.
class GameServiceClientManager {
  public:
    static GameServiceClientManager& sharedInstance();

    void registerServiceClient(const std::string& name);
    // Null when it is not registered.
    engine::Ref<ServiceClient> serviceClientForName(const std::string& name) const;
    void setCurrentServiceClientName(const std::string& name) { current_ = name; }
    std::string getCurrentServiceClientName() const;             // "" when there is none
    engine::Ref<ServiceClient> getCurrentServiceClient() const;  // null when there is none
    // Outlives the client: a scene may register its functions first.
    engine::Ref<ResponseHandler> responseHandlerForName(const std::string& name);
    const std::map<std::string, engine::Ref<ServiceClient>>& all() const { return clients_; }

  private:
    std::map<std::string, engine::Ref<ServiceClient>> clients_;
    std::map<std::string, engine::Ref<ResponseHandler>> handlers_;
    std::string current_;
};

}  // namespace host
