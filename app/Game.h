#pragma once

#include "app/DataFolder.h"
#include "app/Options.h"
#include "engine/Engine.h"
#include "host/app/Application.h"
#include "host/platform/LogFile.h"

namespace app {

// The whole game: creates and starts engine, server, host and game layer.
class Game {
  public:
    // developer: checks the machine files. Unless the options keep machines locked, also opens all of them
    // and shows errors on the screen.
    Game(const Options& options, bool developer);

    engine::Engine& engine() { return engine_; }
    host::Application& application() { return application_; }
    // Runs the game for a while: headless as fast as possible (unless Options::realTime is set), otherwise in
    // real time.
    void play(double seconds);

  private:
    bool headless_;
    DataFolder folder_;
    host::LogFile log_;
    engine::Engine engine_;
    host::Application application_;
};

}  // namespace app
