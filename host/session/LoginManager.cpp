#include "host/session/LoginManager.h"

#include "engine/Engine.h"

namespace host {

int LoginManager::getInstallReferrer() {
    return static_cast<int>(engine::Engine::get().store().getInt("HostInstallReferrer", 0));
}

}  // namespace host
