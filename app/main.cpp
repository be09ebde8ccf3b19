#include <cstdio>
#include <fstream>
#include <iostream>
#include <string>

#include "app/Game.h"
#include "app/Options.h"
#include "app/ScriptedPlay.h"

namespace {
void play(const app::Options& options) {
    const bool scripted = !options.steps.empty();
    if (options.headless && !scripted) throw app::BadOption("--headless needs --steps");
    std::ifstream file;
    std::istream* steps = scripted ? &app::openSteps(options.steps, file) : nullptr;
    // Scripts, the developer menu and a machine named on the command line need open machines at every player
    // level.
    const bool developer = scripted || options.opensDeveloperMenu || !options.room.empty();
    app::Game game(options, developer);
    if (steps) {
        app::ScriptedPlay script(game, std::cout);
        script.run(*steps);
        if (script.hasQuit()) return;
    }
    if (!options.headless) game.engine().runLoop();
}
}  // namespace

int main(int count, char** arguments) {
    try {
        play(app::readOptions({arguments + 1, arguments + count}));
        return 0;
    } catch (const app::BadOption& option) {
        return app::reportOption(option);
    } catch (const app::BadStep& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return app::USAGE_ERROR;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "%s\n", error.what());
        return 1;
    }
}
