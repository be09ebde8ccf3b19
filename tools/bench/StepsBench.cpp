#include "tools/bench/StepsBench.h"

#include <fmt/format.h>
#include <sys/resource.h>

#include <iostream>
#include <string>

#include "app/Game.h"
#include "app/ScriptedPlay.h"

namespace bench {
namespace {

constexpr double MEGABYTE = 1 << 20;

}  // namespace

double mostMegabytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return static_cast<double>(usage.ru_maxrss) * 1024 / MEGABYTE;
}

void playSteps(const app::Options& options, std::istream& steps) {
    app::Game game(options, true);
    app::ScriptedPlay script(game, std::cout);
    fmt::print("{:32} {:>7} {:>8} {:>8} {:>8} {:>9} {:>7}\n", "step", "frames", "> 16 ms", "> 33 ms",
               "worst ms", "pictures", "all MB");
    for (std::string line; !script.hasQuit() && std::getline(steps, line);) {
        try {
            script.step(line);
        } catch (const app::BadStep& error) {
            fmt::print("{}: {}\n", line, error.what());
        }
        const engine::FrameTimes frames = game.engine().takeFrameTimes();
        fmt::print("{:32} {:7} {:8} {:8} {:8.1f} {:9.0f} {:7.0f}\n", line, frames.count(), frames.countLong(),
                   frames.countVeryLong(), frames.worst() * 1000,
                   static_cast<double>(game.engine().pictures().textureBytes()) / MEGABYTE, mostMegabytes());
        std::cout.flush();
    }
}

}  // namespace bench
