#include <algorithm>
#include <cstdio>
#include <filesystem>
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
    std::ifstream file;
    if (scripted && options.steps != "-") {
        file.open(options.steps);
        if (!file || std::filesystem::is_directory(options.steps))
            throw app::BadStep("cannot read " + options.steps);
    }
    // A machine that is asked for by name opens at every level.
    const bool developer = scripted || options.testMenu || !options.room.empty();
    app::Game game(options, developer);
    if (scripted) {
        app::ScriptedPlay script(game, std::cout);
        script.run(options.steps == "-" ? std::cin : file);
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
