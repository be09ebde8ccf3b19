#pragma once

namespace host {

class LoginManager {
  public:
    // Returns the source of the installation: 0 = none, 1 = an offer wall.
    static int getInstallReferrer();
};

}  // namespace host
