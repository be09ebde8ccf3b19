#pragma once

#include "app/DataFolder.h"
#include "app/Options.h"
#include "engine/Engine.h"
#include "host/app/Application.h"
#include "host/platform/LogFile.h"

namespace app {

// The whole game, put together and started: the engine, and on it server, host and game layer.
class Game {
  public:
    // developer: results of spins may be ordered, and no machine is locked.
    Game(const Options& options, bool developer);

    engine::Engine& engine() { return engine_; }
    host::Application& application() { return application_; }
    // Lets the game run for a while: as fast as it can without a screen, else as time goes.
    void play(double seconds);

  private:
    bool headless_;
    DataFolder folder_;
    host::LogFile log_;
    engine::Engine engine_;
    host::Application application_;
};

}  // namespace app
