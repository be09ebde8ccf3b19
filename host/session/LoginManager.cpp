#include "host/session/LoginManager.h"

#include "engine/Engine.h"
#include "host/service/ServiceClient.h"

namespace host {

void LoginManager::login(const engine::Ref<ServiceClient>& client) {
    if (client) client->login();
}

int LoginManager::getInstallReferrer() {
    return static_cast<int>(engine::Engine::get().store().getInt("HostInstallReferrer", 0));
}

}  // namespace host
