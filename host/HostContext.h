#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/base/MessageHub.h"
#include "host/SharedInstance.h"
#include "host/Types.h"

namespace host {

class ServerLink;

struct HostOptions {
    std::string dataFolder;           // for reports and saved data; "" = nothing is written
    std::string edition;              // name of the edition with themed worlds; "" = lobby with machines
    std::string language;             // a code from platform/Languages.h; "" = the saved one
    bool developer = false;           // errors are shown on the screen, and all machines are open
    bool opensDeveloperMenu = false;  // starts with the developer menu
    std::function<double()> now;      // seconds since 1970; empty = the system clock
    std::shared_ptr<const Json> playerRecord;  // the player's, until the first log-in
};

// Owns the services of the host that derive from SharedInstance. Only one context exists at a time, and an
// engine must exist before it.
class HostContext : public SharedInstance<HostContext> {
  public:
    HostContext(HostOptions options, std::unique_ptr<ServerLink> link);
    ~HostContext();
    static HostContext& get() { return sharedInstance(); }

    const HostOptions& options() const;
    double now() const;
    double uptime() const;  // seconds; unaffected by changes of the device's clock

    engine::MessageHub& events();

    // Builds scenes and processes server messages and downloads. Called once per tick, before input and
    // scenes.
    void update(double dt);

  private:
    struct Services;
    std::unique_ptr<Services> services_;
};

}  // namespace host
