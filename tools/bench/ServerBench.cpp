#include <benchmark/benchmark.h>

#include "server/GameServer.h"

namespace {

// Measures a complete spin: command, outcome, accounts and the response as the client reads it.
void serverSpin(benchmark::State& state) {
    double now = 1'000'000;
    server::Options options;
    options.assetsRoot = ASSETS_FOLDER;
    options.now = [&now] { return now; };
    options.latency = 0;
    server::GameServer game(options);
    game.send({server::SLOTS_ZONE, "login"});
    game.send({server::SLOTS_ZONE, "playslots", {{"mi", 79}}});
    game.poll();
    const server::Json bet = {{"b", 10}, {"l", 25}, {"hm", 1}};
    for (auto _ : state) {
        if (game.account().chips < 1000) {
            now += 86400;  // makes the store's packs available again
            game.send({server::SLOTS_ZONE, "purchase", {{"pack", 3}}});
        }
        game.send({server::SLOTS_ZONE, "spin", bet});
        benchmark::DoNotOptimize(game.poll());
        now += 0.001;
    }
    state.SetItemsProcessed(state.iterations());
}
BENCHMARK(serverSpin);

}  // namespace
