#pragma once

#include "engine/base/Ref.h"

namespace host {

class ServiceClient;

// Signs the player in where a themed world asks for it.
class LoginManager {
  public:
    static void login(const engine::Ref<ServiceClient>& client);
    // Who sent the player here, as the installer has noted it: 0 nobody, 1 an offer wall.
    static int getInstallReferrer();
};

}  // namespace host
