#pragma once

#include "engine/base/Ref.h"

namespace host {

class ServiceClient;

// Signs the player in where a themed world asks for it.
class LoginManager {
  public:
    static void login(const engine::Ref<ServiceClient>& client);
    static int getInstallReferrer() { return 0; }
};

}  // namespace host
