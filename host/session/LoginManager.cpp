#include "host/session/LoginManager.h"

#include "host/service/ServiceClient.h"

namespace host {

void LoginManager::login(const engine::Ref<ServiceClient>& client) {
    if (client) client->login();
}

}  // namespace host
