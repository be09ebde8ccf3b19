#include "tools/bench/StepsBench.h"

#include <fmt/format.h>
#include <sys/resource.h>

#include <iostream>
#include <sstream>
#include <string>

#include "app/AutoPlayer.h"
#include "app/ScriptedPlay.h"
#include "app/StateReport.h"
#include "tools/bench/OverdrawMeter.h"

namespace bench {
namespace {

constexpr double MEGABYTE = 1 << 20;

OverdrawMeter playMachine(app::Game& game, double seconds) {
    constexpr double MAX_EXTRA_SECONDS = 240;  // for free spins that have just begun
    app::AutoPlayer player(game, false);
    engine::Engine& engine = game.engine();
    const double end = engine.director().time() + seconds;
    const auto isOver = [&] {
        const double late = engine.director().time() - end;
        return engine.isQuitting() || late >= MAX_EXTRA_SECONDS || (late >= 0 && player.isIdle());
    };
    OverdrawMeter filled;
    while (!isOver()) {
        player.tick();
        filled.update(game);
    }
    return filled;
}

OverdrawMeter wait(app::Game& game, double seconds) {
    OverdrawMeter filled;
    const double end = game.engine().director().time() + seconds;
    while (game.engine().director().time() < end && !game.engine().isQuitting()) {
        game.play(engine::Director::TICK);
        filled.update(game);
    }
    return filled;
}

OverdrawMeter play(app::Game& game, app::ScriptedPlay& script, const std::string& line) {
    std::istringstream words(line);
    std::string name;
    double seconds = 0;
    const bool isTimed = static_cast<bool>(words >> name >> seconds);
    if (isTimed && name == "busy") return playMachine(game, seconds);
    if (isTimed && name == "wait") return wait(game, seconds);
    script.step(line);
    return {};
}

}  // namespace

double peakMegabytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return static_cast<double>(usage.ru_maxrss) * 1024 / MEGABYTE;
}

void playSteps(const app::Options& options, std::istream& steps) {
    app::Game game(options, true);
    app::ScriptedPlay script(game, std::cout);
    std::cout << fmt::format("{:32} {:>7} {:>8} {:>8} {:>9} {:>11} {:>7} {:>7} {:>8}\n", "step", "frames",
                             "> 16 ms", "> 33 ms", "worst ms", "pictures MB", "filled", "at rest", "most MB");
    for (std::string line; !script.hasQuit() && std::getline(steps, line);) {
        if (line.empty() || line.starts_with('#')) continue;
        std::string fault;
        OverdrawMeter filled;
        try {
            filled = play(game, script, line);
        } catch (const app::BadStep& error) {
            fault = std::string("  ! ") + error.what();
        }
        // Reports the overdraw at rest only if no pop-up is open.
        const float atRest = app::stateReport(game)["popups"].empty() ? filled.last() : 0;
        const engine::FrameTimes frames = game.engine().takeFrameTimes();
        const double pictures = static_cast<double>(game.engine().textures().gpuBytes()) / MEGABYTE;
        std::cout << fmt::format("{:32} {:7} {:8} {:8} {:9.1f} {:11.0f} {:7.1f} {:7.1f} {:8.0f}{}", line,
                                 frames.count(), frames.countLong(), frames.countVeryLong(),
                                 frames.worst() * 1000, pictures, filled.max(), atRest, peakMegabytes(),
                                 fault)
                  << std::endl;
    }
}

}  // namespace bench
