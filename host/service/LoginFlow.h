#pragma once

#include <string>

namespace host {

class ServiceClient;

// What follows a successful log-in, in its fixed order; after a lost connection the player comes back
// silently.
class LoginFlow {
  public:
    void login(ServiceClient& client, const std::string& userId);
    void finished(const std::string& zone, bool success);
    void connectionLost();
    void connectionBack();

  private:
    void announce();

    bool reconnecting_ = false;
};

}  // namespace host
