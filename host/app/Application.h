#pragma once

#include <functional>
#include <memory>
#include <string>

#include "host/HostContext.h"
#include "host/app/EntryPoints.h"
#include "server/GameServer.h"

namespace host {

struct ApplicationOptions {
    HostOptions host;          // Application sets `now` and `playerRecord`
    std::string room;          // machine to open at once; "" = lobby or first world
    std::string assetsFolder;  // catalogue and machine files for the server
    std::uint64_t seed = 1;
    bool headless = false;                             // the clock follows the ticks
    std::function<void(EntryPoints&)> addEntryPoints;  // adds the entry points of the game layer
};

// Creates and connects server, host and game. The engine must outlive this object.
class Application {
  public:
    explicit Application(ApplicationOptions options);
    ~Application();

    // Registers the game modules and runs the entry point of the edition.
    void start();

    HostContext& host() { return *host_; }
    server::GameServer& server() { return *server_; }

  private:
    ApplicationOptions options_;
    std::unique_ptr<server::GameServer> server_;
    std::unique_ptr<HostContext> host_;
    engine::Subscription saveFailureListener_;
    double lastTickAt_ = 0;
    // Time before this tick in which the game did not run: phones suspend apps in the background.
    double suspendedSeconds_ = 0;
};

}  // namespace host
