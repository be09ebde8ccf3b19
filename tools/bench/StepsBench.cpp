#include "tools/bench/StepsBench.h"

#include <fmt/format.h>
#include <sys/resource.h>

#include <iostream>
#include <sstream>
#include <string>

#include "app/BusyPlayer.h"
#include "app/ScriptedPlay.h"

namespace bench {
namespace {

constexpr double MEGABYTE = 1 << 20;

void playBusily(app::Game& game, double seconds) {
    constexpr double MORE = 240;  // seconds, for free spins that have just begun
    app::BusyPlayer player(game, false);
    engine::Engine& engine = game.engine();
    const double end = engine.director().time() + seconds;
    const auto isOver = [&] {
        const double late = engine.director().time() - end;
        return engine.quitting() || late >= MORE || (late >= 0 && player.rests());
    };
    while (!isOver()) player.tick();
}

void play(app::Game& game, app::ScriptedPlay& script, const std::string& line) {
    std::istringstream words(line);
    std::string name;
    double seconds = 0;
    if (words >> name >> seconds && name == "busy") return playBusily(game, seconds);
    script.step(line);
}

}  // namespace

double mostMegabytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return static_cast<double>(usage.ru_maxrss) * 1024 / MEGABYTE;
}

void playSteps(const app::Options& options, std::istream& steps) {
    app::Game game(options, true);
    app::ScriptedPlay script(game, std::cout);
    std::cout << fmt::format("{:32} {:>7} {:>8} {:>8} {:>9} {:>11} {:>8}\n", "step", "frames", "> 16 ms",
                             "> 33 ms", "worst ms", "pictures MB", "most MB");
    for (std::string line; !script.hasQuit() && std::getline(steps, line);) {
        if (line.empty() || line.starts_with('#')) continue;
        std::string fault;
        try {
            play(game, script, line);
        } catch (const app::BadStep& error) {
            fault = std::string("  ! ") + error.what();
        }
        const engine::FrameTimes frames = game.engine().takeFrameTimes();
        const double pictures = static_cast<double>(game.engine().pictures().textureBytes()) / MEGABYTE;
        std::cout << fmt::format("{:32} {:7} {:8} {:8} {:9.1f} {:11.0f} {:8.0f}{}", line, frames.count(),
                                 frames.countLong(), frames.countVeryLong(), frames.worst() * 1000, pictures,
                                 mostMegabytes(), fault)
                  << std::endl;
    }
}

}  // namespace bench
