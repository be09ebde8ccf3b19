// Measures a busy machine screen under the conditions of a player: with sound and in real time.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <iostream>
#include <string>
#include <vector>

#include "Slots/App/PlayState.h"
#include "app/AutoPlayer.h"
#include "app/ScriptedPlay.h"
#include "tools/bench/OverdrawMeter.h"
#include "tools/bench/StepsBench.h"

namespace {
constexpr const char* USAGE = R"(usage: bench [OPTION]...
  measures frame times, memory and draw calls of a machine, and the speed of parts of the game
  --room NAME      machine to measure
  --steps FILE     measures each step of a scripted play instead
  --hertz N        simulates a display with another refresh rate than 60 Hz
  --benchmark_filter=NAME and others of the benchmark library; also the options of slots
)";

app::Options options;

void machine_play(benchmark::State& state) {
    app::Game game(options, true);
    game.play(10);
    if (!slots::playState()) return state.SkipWithError("the machine did not open within 10 seconds");
    app::AutoPlayer player(game, true);
    int maxDrawCalls = 0, frames = 0, evenFrames = 0, longFrames = 0, veryLongFrames = 0;
    bench::OverdrawMeter filled, filledAtRest;
    double seconds = 0, worst = 0;
    for (auto _ : state) {
        player.tick();
        maxDrawCalls = std::max(maxDrawCalls, game.engine().canvas()->drawCalls());
        filled.update(game);
        if (player.isIdle()) filledAtRest.update(game);
        const engine::FrameTimes times = game.engine().takeFrameTimes();
        if (player.isForcingWin()) continue;
        frames += times.count();
        evenFrames += times.countEvenlyPaced();
        seconds += times.average() * times.count();
        worst = std::max(worst, times.worst());
        longFrames += times.countLong();
        veryLongFrames += times.countVeryLong();
    }
    state.counters["spins"] = static_cast<double>(player.spins());
    state.counters["mostMB"] = bench::peakMegabytes();
    state.counters["mostDrawCalls"] = maxDrawCalls;
    state.counters["mostFilled"] = filled.max();
    state.counters["filledAtRest"] = filledAtRest.average();
    state.counters["frameMs"] = seconds / frames * 1000;
    state.counters["worstMs"] = worst * 1000;
    state.counters["evenPercent"] = 100.0 * evenFrames / frames;
    state.counters["over16ms"] = longFrames;
    state.counters["over33ms"] = veryLongFrames;
}

// 5,400 ticks are a minute and a half.
BENCHMARK(machine_play)->Unit(benchmark::kMillisecond)->Iterations(5'400)->UseRealTime();
}  // namespace

int main(int count, char** words) {
    // Disables the threads of the software renderer, which would keep textures in memory after the game has
    // freed them.
    setenv("LP_NUM_THREADS", "0", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    benchmark::Initialize(&count, words, [] { std::fputs(USAGE, stdout); });
    try {
        std::vector<std::string> wanted(words + 1, words + count);
        const auto hertz = std::ranges::find(wanted, "--hertz");
        int rate = options.hertz;
        if (wanted.end() - hertz > 1) {
            rate = app::readInteger<int>(hertz[1]);
            wanted.erase(hertz, hertz + 2);
        }
        options = app::readOptions(wanted);
        options.headless = options.realTime = true;
        options.hertz = rate;
        if (!options.steps.empty()) {
            std::ifstream file;
            bench::playSteps(options, app::openSteps(options.steps, file));
            return 0;
        }
    } catch (const app::BadOption& option) {
        return app::reportOption(option);
    } catch (const std::runtime_error& error) {
        std::cerr << error.what() << '\n';
        return 1;
    }
    if (options.room.empty()) options.room = "slotFarm";
    benchmark::RunSpecifiedBenchmarks();
}
