#pragma once

#include <set>
#include <string>

#include "host/SharedInstance.h"

namespace host {

// Logs the player in to the zones (parts of the server) that scenes use, and again after a lost connection. A
// log-in that the scene has waited for posts the log-in events in a fixed order; one after a lost connection
// only makes a machine's scene enter its room again.
class LoginFlow : public SharedInstance<LoginFlow> {
  public:
    static constexpr double RETRY_SECONDS = 3;  // after a failed log-in

    void login(const std::string& zone);
    // Logs the player in to the server zone of the current scene if the scene requires it, and again to all
    // zones whose log-in was lost.
    void update(double dt);

    void connectionLost();
    void connectionRestored();
    // Marks a server zone as logged out, so that update() logs the player in there.
    void loginLost(const std::string& zone);

  private:
    void onLoginSucceeded(const std::string& zone);
    void postLoginEvents();

    std::set<std::string> zonesToLogIn_;
    std::set<std::string> pendingZones_;  // with a log-in in flight
    double retryDelay_ = 0;
};

}  // namespace host
