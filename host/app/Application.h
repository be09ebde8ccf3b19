#pragma once

#include <functional>
#include <memory>
#include <string>

#include "host/HostContext.h"
#include "host/HostScreens.h"
#include "host/app/EntryPoints.h"
#include "server/GameServer.h"

namespace host {

struct ApplicationOptions {
    HostOptions host;          // clock and record come from the application
    std::string room;          // machine to open at once; "" = the lobby or the first world
    std::string assetsFolder;  // for the server: catalogue and machine files
    std::uint64_t seed = 1;
    bool headless = false;                             // the clock follows the ticks
    std::function<void(EntryPoints&)> addEntryPoints;  // the game layer's ways in
    std::unique_ptr<HostScreens> screens;
};

// Server, host and game put together. The engine must stand before and fall after it.
class Application {
  public:
    explicit Application(ApplicationOptions options);
    ~Application();

    // Registers the modules and runs the edition's entry: ends with the lobby, the first world or the wanted
    // room.
    void start();

    HostContext& host() { return *host_; }
    server::GameServer& server() { return *server_; }

  private:
    ApplicationOptions options_;
    std::unique_ptr<server::GameServer> server_;
    std::unique_ptr<HostContext> host_;
    engine::Subscription saveFailureListener_;
    double lastTickAt_ = 0;
    double suspendedSeconds_ = 0;  // before this tick: a phone stops what it does not show
};

}  // namespace host
