#include "host/service/GameServiceClientManager.h"

namespace host {

void GameServiceClientManager::registerServiceClient(const std::string& name) {
    auto& client = clients_[name];
    if (!client) client = std::make_shared<ServiceClient>(name);
}

engine::Ref<ServiceClient> GameServiceClientManager::serviceClientForName(const std::string& name) const {
    auto found = clients_.find(name);
    return found == clients_.end() ? nullptr : found->second;
}

std::string GameServiceClientManager::getCurrentServiceClientName() const {
    return clients_.count(current_) ? current_ : "";
}

engine::Ref<ServiceClient> GameServiceClientManager::getCurrentServiceClient() const {
    return serviceClientForName(current_);
}

engine::Ref<ResponseHandler> GameServiceClientManager::responseHandlerForName(const std::string& name) {
    auto& handler = handlers_[name];
    if (!handler) handler = std::make_shared<ResponseHandler>();
    return handler;
}

}  // namespace host
