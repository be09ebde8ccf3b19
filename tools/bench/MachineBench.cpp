// A busy machine screen: what one logic tick and one drawn frame cost.
#include <benchmark/benchmark.h>
#include <sys/resource.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <fstream>
#include <iostream>

#include "Slots/App/PlayState.h"
#include "app/Game.h"
#include "app/ScriptedPlay.h"
#include "app/StateReport.h"

namespace {
std::string room = "slotFarm";

app::Options headless() {
    app::Options options;
    options.headless = true;
    options.room = room;
    return options;
}

// Spins whenever it can and wins in every way, so that reels, wins, free spins, bonus games and their pages
// are all in the figures.
class BusyMachine {
  public:
    BusyMachine() : game_(headless(), true) { game_.play(10); }

    void tick() {
        const auto state = slots::playState();
        if (state && !state->spinning && ++idle_ > 60) {
            idle_ = 0;
            pressSpin();
        }
        game_.engine().step();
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
        game_.engine().step(3);
        director.pointerMove(to);
        game_.engine().step(3);
        director.pointerUp(to);
    }

    app::Game game_;
    app::ScriptedPlay script_{game_, std::cout};
    std::size_t spins_ = 0;
    std::size_t taps_ = 0;
    int idle_ = 0;  // ticks without a spin
};

constexpr double MEGABYTE = 1 << 20;
constexpr int TICKS_PER_FRAME = 4;  // a whole play is seen in a quarter of its frames

// Without a graphics card the textures are part of it.
double residentMegabytes() {
    std::ifstream file("/proc/self/statm");
    double all = 0;
    double resident = 0;
    file >> all >> resident;
    return resident * static_cast<double>(sysconf(_SC_PAGESIZE)) / MEGABYTE;
}

// As the system has seen it: also in the middle of a frame, where a picture that is read is there twice.
double mostMegabytes() {
    rusage usage{};
    getrusage(RUSAGE_SELF, &usage);
    return static_cast<double>(usage.ru_maxrss) * 1024 / MEGABYTE;
}

void report(benchmark::State& state, BusyMachine& machine) {
    state.counters["residentMB"] = residentMegabytes();
    state.counters["spins"] = machine.spins();
    state.counters["texturesMB"] = static_cast<double>(machine.engine().pictures().textureBytes()) / MEGABYTE;
}

void machine_tick(benchmark::State& state) {
    BusyMachine machine;
    if (!machine.stands()) return state.SkipWithError("the machine does not open");
    for (auto _ : state) machine.tick();
    report(state, machine);
}

void machine_frame(benchmark::State& state) {
    BusyMachine machine;
    if (!machine.stands()) return state.SkipWithError("the machine does not open");
    int mostCalls = 0;
    for (auto _ : state) {
        state.PauseTiming();
        for (int tick = 0; tick < TICKS_PER_FRAME; ++tick) machine.tick();
        state.ResumeTiming();
        machine.engine().drawFrame();
        mostCalls = std::max(mostCalls, machine.engine().canvas()->drawCalls());
    }
    report(state, machine);
    state.counters["mostDrawCalls"] = mostCalls;
    state.counters["mostMB"] = mostMegabytes();
}

// A fixed number of rounds: one machine is opened, so that the memory is that of a play.
BENCHMARK(machine_tick)->Unit(benchmark::kMillisecond)->Iterations(20'000);
BENCHMARK(machine_frame)->Unit(benchmark::kMillisecond)->Iterations(4'500)->UseRealTime();
}  // namespace

// Takes `--room NAME` besides the options of the benchmark library.
int main(int count, char** words) {
    // Threads of the software renderer would hold on to pictures that the game has given back.
    setenv("LP_NUM_THREADS", "0", 1);
    benchmark::Initialize(&count, words);
    try {
        if (count == 3 && std::string(words[1]) == "--room") {
            room = app::roomNamed(words[2]);
        } else if (benchmark::ReportUnrecognizedArguments(count, words)) {
            return 1;
        }
    } catch (const app::BadOption& wrong) {
        std::cerr << wrong.what() << '\n';
        return 1;
    }
    benchmark::RunSpecifiedBenchmarks();
}
