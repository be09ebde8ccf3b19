#pragma once

#include <set>
#include <string>

namespace host {

class HostContext;
class ServiceClient;

// Signs the player in, zone by zone, and says so in a fixed order. After a lost connection the player comes
// back silently and only enters the room again.
class LoginFlow {
  public:
    static constexpr double RETRY_AFTER = 3;  // seconds after a refused log-in

    explicit LoginFlow(HostContext& host) : host_(host) {}

    void login(ServiceClient& client, const std::string& userId = "");
    // Signs the scene on screen in if it waits for that.
    void update(double dt);
    void connectionLost();
    void connectionBack();

  private:
    void send(const std::string& zone, const std::string& userId, bool silently);
    void succeeded(const std::string& zone, bool silently);
    void announce(const std::string& zone);

    HostContext& host_;
    std::set<std::string> pending_;       // zones whose log-in is on its way
    std::set<std::string> disconnected_;  // zones to come back to
    bool connected_ = true;
    double pause_ = 0;
};

}  // namespace host
