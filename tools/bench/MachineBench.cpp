// A busy machine screen: what one logic tick and one drawn frame cost.
#include <benchmark/benchmark.h>
#include <sys/resource.h>

#include "Slots/App/PlayState.h"
#include "app/Game.h"

namespace {
app::Options farm() {
    app::Options options;
    options.headless = true;
    options.room = "slotFarm";
    return options;
}

// Spins whenever it can, so that reels, wins and pages are all in the figures.
class BusyMachine {
  public:
    BusyMachine() : game_(farm(), false) { game_.play(10); }

    void tick() {
        const auto state = slots::playState();
        if (state && state->canPlay && !state->spinning && ++idle_ > 30) {
            idle_ = 0;
            pressSpin();
        }
        game_.engine().step();
    }
    engine::Engine& engine() { return game_.engine(); }
    bool stands() const { return slots::playState().has_value(); }

  private:
    void pressSpin() {
        auto& director = game_.engine().director();
        const auto button = director.runningScene()->findByName("spin");
        const auto spot = button ? director.touchSpot(*button) : std::nullopt;
        if (!spot) return;
        director.pointerDown(*spot);
        director.pointerUp(*spot);
    }

    app::Game game_;
    int idle_ = 0;
};

void report(benchmark::State& state, BusyMachine& machine) {
    rusage used{};
    getrusage(RUSAGE_SELF, &used);
    state.counters["residentMB"] = static_cast<double>(used.ru_maxrss) / 1024;
    if (const auto* canvas = machine.engine().canvas()) state.counters["drawCalls"] = canvas->drawCalls();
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
    for (auto _ : state) {
        state.PauseTiming();
        machine.tick();
        state.ResumeTiming();
        machine.engine().drawFrame();
    }
    report(state, machine);
}

BENCHMARK(machine_tick)->Unit(benchmark::kMillisecond)->MinTime(3);
BENCHMARK(machine_frame)->Unit(benchmark::kMillisecond)->MinTime(3)->UseRealTime();
}  // namespace
