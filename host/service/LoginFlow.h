#pragma once

#include <set>
#include <string>

namespace host {

class HostContext;
class ServiceClient;

// Signs the player in, zone by zone, until the server has taken him; and again whenever the line was lost.
// What a scene hears depends on the scene alone: the first log-in of its life starts it, in a fixed order,
// each later one only leads a machine back into its room.
class LoginFlow {
  public:
    static constexpr double RETRY_SECONDS = 3;  // seconds after a refused log-in

    explicit LoginFlow(HostContext& host) : host_(host) {}

    void login(ServiceClient& client, const std::string& userId = "");
    // Signs in the scene on screen, if it waits for that, and whoever was signed in before.
    void update(double dt);

    void connectionLost();
    void connectionRestored();
    // The server has refused a command there because it doesn't know the player: the line was lost, whether
    // or not anybody has said so.
    void loginLost(const std::string& zone);

  private:
    void send(const std::string& zone, const std::string& userId = "");
    void onLoginSucceeded(const std::string& zone);
    void postLoginEvents();

    HostContext& host_;
    std::set<std::string> zonesToLogIn_;  // zones to sign in to
    std::set<std::string> pendingZones_;  // zones whose log-in is on its way
    double retryDelay_ = 0;
};

}  // namespace host
