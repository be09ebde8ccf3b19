// A busy machine screen, as a player has it: with sound, and no faster than time goes.
#include <benchmark/benchmark.h>

#include <algorithm>
#include <array>
#include <fstream>
#include <iostream>
#include <string>
#include <vector>

#include "Slots/App/PlayState.h"
#include "app/Game.h"
#include "app/ScriptedPlay.h"
#include "app/StateReport.h"
#include "tools/bench/StepsBench.h"

namespace {
std::string room = "slotFarm";

app::Options live() {
    app::Options options;
    options.headless = options.live = true;
    options.room = room;
    return options;
}

// Spins whenever it can and wins in every way, so that reels, wins, free spins, bonus games and their pages
// are all in the figures.
class BusyMachine {
  public:
    BusyMachine() : game_(live(), true) { game_.play(10); }

    void tick() {
        const auto state = slots::playState();
        if (state && !state->spinning && ++idle_ > 60) {
            idle_ = 0;
            pressSpin();
        }
        game_.play(engine::Director::TICK);
    }
    engine::Engine& engine() { return game_.engine(); }
    double spins() const { return static_cast<double>(spins_); }
    bool stands() const { return slots::playState().has_value(); }

  private:
    void pressSpin() {
        constexpr std::array WINS{"big", "freespin", "five", "bonus", "mega"};
        if (slots::playState()->canPlay) script_.step(std::string("force ") + WINS[spins_++ % WINS.size()]);
        const auto button = app::touchableNamed(game_, "spin");
        if (button) taps_ = 0;
        tap(button ? button : somethingOnThePage());
    }

    // A page lies over the spin button. Some want several taps, each on something else.
    engine::Ref<engine::Node> somethingOnThePage() {
        constexpr std::array WAYS_OUT{"exit", "settings", "head", "buyChips", "paytable"};
        auto nodes = game_.engine().director().touchables();
        std::erase_if(nodes,
                      [&](const auto& node) { return std::ranges::count(WAYS_OUT, node->name()) > 0; });
        return nodes.empty() ? nullptr : nodes[taps_++ % nodes.size()];
    }

    void tap(const engine::Ref<engine::Node>& node) {
        auto& director = game_.engine().director();
        const auto spot = node ? director.touchSpot(*node) : std::nullopt;
        if (!spot) return;
        // Some things want to be put on the reels, and a large node has its targets drawn on it.
        const auto size = node->size();
        const auto share = [&](std::size_t prime) { return static_cast<float>(taps_ * prime % 100) / 100; };
        const bool isAnywhere = taps_ % 2 == 1;
        const engine::Point from =
            isAnywhere ? node->toWorld({share(37) * size.width, share(61) * size.height}) : *spot;
        const engine::Point to = taps_ / 7 % 2 == 1 ? engine::screenSize().center() : from;
        director.pointerDown(from);
        game_.play(3 * engine::Director::TICK);
        director.pointerMove(to);
        game_.play(3 * engine::Director::TICK);
        director.pointerUp(to);
    }

    app::Game game_;
    app::ScriptedPlay script_{game_, std::cout};
    std::size_t spins_ = 0;
    std::size_t taps_ = 0;
    int idle_ = 0;  // ticks without a spin
};

constexpr double MEGABYTE = 1 << 20;

void machine_play(benchmark::State& state) {
    BusyMachine machine;
    if (!machine.stands()) return state.SkipWithError("the machine does not open");
    int mostCalls = 0;
    for (auto _ : state) {
        machine.tick();
        mostCalls = std::max(mostCalls, machine.engine().canvas()->drawCalls());
    }
    const engine::FrameTimes frames = machine.engine().takeFrameTimes();
    state.counters["spins"] = machine.spins();
    state.counters["texturesMB"] = static_cast<double>(machine.engine().pictures().textureBytes()) / MEGABYTE;
    state.counters["mostMB"] = bench::mostMegabytes();
    state.counters["mostDrawCalls"] = mostCalls;
    state.counters["frameMs"] = frames.average() * 1000;
    state.counters["worstMs"] = frames.worst() * 1000;
    state.counters["over16ms"] = frames.countLong();
    state.counters["over33ms"] = frames.countVeryLong();
}

// A minute and a half.
BENCHMARK(machine_play)->Unit(benchmark::kMillisecond)->Iterations(5'400)->UseRealTime();
}  // namespace

// Takes the options of the benchmark library and `--room NAME`; or `--steps FILE` with those of the game.
int main(int count, char** words) {
    // Threads of the software renderer would hold on to pictures that the game has given back.
    setenv("LP_NUM_THREADS", "0", 1);
    setenv("SDL_AUDIODRIVER", "dummy", 0);
    benchmark::Initialize(&count, words);
    const std::vector<std::string> rest(words + 1, words + count);
    try {
        if (std::ranges::count(rest, "--steps") > 0) {
            app::Options options = app::readOptions(rest);
            options.headless = options.live = true;
            std::ifstream file(options.steps);
            bench::playSteps(options, options.steps == "-" ? std::cin : file);
            return 0;
        }
        if (rest.size() == 2 && rest[0] == "--room") {
            room = app::roomNamed(rest[1]);
        } else if (benchmark::ReportUnrecognizedArguments(count, words)) {
            return 1;
        }
    } catch (const app::BadOption& wrong) {
        std::cerr << wrong.what() << '\n';
        return 1;
    }
    benchmark::RunSpecifiedBenchmarks();
}
