#include <algorithm>
#include <cstdio>
#include <fstream>
#include <iostream>
#include <string>
#include <vector>

#include "app/Game.h"
#include "app/Options.h"
#include "app/ScriptedPlay.h"

namespace {
constexpr const char* USAGE =
    "slots [--edition NAME] [--room NAME] [--lang CODE]    \"list\" says which there are\n"
    "      [--size WxH] [--seed N] [--data DIR] [--headless] [--steps FILE] [--locks] [--developer]\n";
constexpr int MISUSED = 2;

int complain(const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return MISUSED;
}

void play(const app::Options& options) {
    const bool scripted = !options.steps.empty();
    if (options.headless && !scripted) throw app::BadOption("--headless needs --steps");
    std::ifstream file;
    std::istream* steps = scripted ? &app::openSteps(options.steps, file) : nullptr;
    // A machine that is asked for by name opens at every level.
    const bool developer = scripted || options.testMenu || !options.room.empty();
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
    const std::vector<std::string> words(arguments + 1, arguments + count);
    if (std::ranges::count(words, "--help") + std::ranges::count(words, "-h") > 0) {
        std::fputs(USAGE, stdout);
        return 0;
    }
    try {
        play(app::readOptions(words));
        return 0;
    } catch (const app::NamesWanted& names) {
        std::puts(names.what());
        return 0;
    } catch (const app::BadOption& error) {
        const int result = complain(error);
        std::fputs(USAGE, stderr);
        return result;
    } catch (const app::BadStep& error) {
        return complain(error);
    } catch (const std::exception& error) {
        complain(error);
        return 1;
    }
}
