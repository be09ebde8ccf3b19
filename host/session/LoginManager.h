#pragma once

#include "engine/base/Ref.h"

namespace host {

class ServiceClient;

// Logs the player in when a themed world requests it.
class LoginManager {
  public:
    static void login(const engine::Ref<ServiceClient>& client);
    // Returns the source of the installation: 0 = none, 1 = an offer wall.
    static int getInstallReferrer();
};

}  // namespace host
